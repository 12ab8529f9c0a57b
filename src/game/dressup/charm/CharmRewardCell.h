#pragma once

#include <functional>

#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/DressRows.h"

namespace game {

/// A charm level with its rewards.
class CharmRewardCell : public engine::Component {
  PARTS((engine::SceneObject, BgDefault), (engine::SceneObject, BgCurret), (engine::Image, LevelFrame),
        (engine::Label, LevelText), (engine::SceneObject, InitialImage), (engine::SceneObject, CoinPrefab),
        (engine::Label, CoinText), (engine::SceneObject, DiamonPrefab), (engine::Label, DiamondText),
        (engine::SceneObject, SkinPrefab), (engine::Image, SkinImage), (engine::SceneObject, LockIcon),
        (engine::SceneObject, ClaimBtn), (engine::SceneObject, ClaimIcon), (engine::SceneObject, ProgressFab),
        (engine::Slider, ProgressSlider))
  CLICKS(claimReward)

 public:
  enum class State { Ahead, Reached, Taken };
  /// `progress` is the way towards this level, from 0 to 1.
  void SetData(const DRCharmReward& row, State state, float progress);
  std::function<void(const DRCharmReward&)> ClickClaim;

 private:
  void claimReward() { ClickClaim(*row_); }

  const DRCharmReward* row_ = nullptr;
};

}  // namespace game
