#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/OrderRows.h"

namespace game {

/// Something that a quick hand earns besides, with its count.
class PnlLimitTimeOrderRewardItem : public engine::Component {
  PARTS((engine::Image, imgItem), (engine::Label, txtNum))

 public:
  /// Of the bonus's own ids: 1 gems, 2 energy, 3 coins, or a thing of the board.
  void Init(const std::string& id, int count);
};

/// Shows all of them in the list, one below or beside the other.
void ShowTimeBonus(const DRMergeOrder& order, PnlLimitTimeOrderRewardItem& original, engine::SceneObject& list);

/// The pocket of an order's card that holds its time bonus, with the clock. It goes when the time is up.
class PnlLimitTimeOrderReward : public engine::Component {
  PARTS((engine::SceneObject, Rewards), (PnlLimitTimeOrderRewardItem, ItemTemplate), (engine::Label, txtCountdown))
  CLICKS(OnBtnClick)

 public:
  void Show(const DRMergeOrder& order);
  void OnBtnClick();

 private:
  engine::Routine Countdown();

  const DRMergeOrder* order_ = nullptr;
  engine::RoutineHandle counting_;
};

}  // namespace game
