#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/Reward.h"

namespace game {

/// One reward of the coin race with its number.
class CoinMatchRewardItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Num))

 public:
  void SetData(const std::string& key, int count);

  /// Fills `row` with a copy of `cell` for each reward.
  static void ShowAll(const RewardList& rewards, const CoinMatchRewardItem& cell, engine::SceneObject& row);
};

}  // namespace game
