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
  PARTS((engine::SceneObject, bgDefault), (engine::SceneObject, bgCurret), (engine::Image, LevelFrame),
        (engine::Label, LevelText), (engine::SceneObject, initialImage), (engine::SceneObject, coinPrefab),
        (engine::Label, CoinText), (engine::SceneObject, diamonPrefab), (engine::Label, DiamondText),
        (engine::SceneObject, skinPrefab), (engine::Image, SkinImage), (engine::SceneObject, lockIcon),
        (engine::SceneObject, claimBtn), (engine::SceneObject, claimIcon), (engine::SceneObject, progressFab),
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
