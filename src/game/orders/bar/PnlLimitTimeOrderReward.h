#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/OrderRows.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// One reward of a time bonus, with its count.
class PnlLimitTimeOrderRewardItem : public engine::Component {
  PARTS((engine::Image, imgItem), (engine::Label, txtNum))

 public:
  /// `id` is 1 for diamonds, 2 for energy, 3 for coins, or else an item's config id.
  void Init(const std::string& id, int count);
};

/// Fills the list with all rewards of the order's time bonus. Returns their number.
size_t FillRewards(const DRMergeOrder& order, PnlLimitTimeOrderRewardItem& original, engine::SceneObject& list);

/// The part of an order's card with its time bonus and a countdown. It disappears when the time is up.
class PnlLimitTimeOrderReward : public engine::Component {
  PARTS((engine::SceneObject, Rewards), (PnlLimitTimeOrderRewardItem, ItemTemplate), (Countdown, TxtCountdown))
  CLICKS(OnBtnClick)

 public:
  FIELDS((std::vector<float>, arrYPos),  // the panel's vertical position for 1, 2, 3... rewards
         (float, BgBottomAdd))           // its height without the rewards

  void Show(const DRMergeOrder& order);
  void StopCountdown();
  void OnBtnClick();

 private:
  void PlaceByRewardCount(size_t count);

  const DRMergeOrder* order_ = nullptr;
};

}  // namespace game
