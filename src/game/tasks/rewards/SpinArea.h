#pragma once

#include <string>
#include <vector>

#include "engine/anim/Tween.h"
#include "engine/base/links/Signal.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/Reward.h"

namespace game {

struct SpinAreaSubData {
  float Ratio = 0;  ///< its share of the arc; all shares add up to 1
  float Multi = 1;
};
struct SpinAreaData {
  std::string Placement;                ///< placement of the ad, one of AdsTuKey
  std::vector<SpinAreaSubData> SubArr;  ///< from left to right
  RewardList Rewards;                   ///< the rewards that the factor multiplies
};

/// A needle that swings over an arc of factors until the player stops it by watching an ad. Uses the layout "SpinArea".
class SpinArea : public engine::Component {
  PARTS((engine::SceneObject, Arrow))
  CLICKS(ClickNormalBtn, ClickDoubleBtn)

 public:
  /// Fired when the player has chosen: true and the factor under the needle with an ad, false and 1 without.
  engine::Signal<bool, float> SpinFinishBlock;
  /// Fired with the factor under the needle while it swings.
  engine::Signal<float> RollingBlock;

  void RefreshUI(SpinAreaData data);
  /// Swings the needle from the middle to a random side.
  void StartPointShake();
  float MultiUnderArrow() const;

  void ClickNormalBtn();
  void ClickDoubleBtn();

  void OnDisabled() override { shaking_.Kill(); }

 private:
  void Turn(float part);
  void Finish(bool adGet, float multi);

  SpinAreaData data_;
  float part_ = 0;  ///< where the needle is, from 0 at the left end of the arc to 1
  int opening_ = 0;
  bool chosen_ = false;
  engine::TweenHandle shaking_;
};

}  // namespace game
