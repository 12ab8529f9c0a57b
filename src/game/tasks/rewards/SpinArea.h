#pragma once

#include <string>
#include <vector>

#include "engine/anim/Tween.h"
#include "engine/base/links/Signal.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

struct SpinAreaSubData {
  float Ratio = 0;  ///< its part of the bow; together they are 1
  float Multi = 1;
};
struct SpinAreaData {
  std::string Placement;                ///< of the film, one of AdsTuKey
  std::vector<SpinAreaSubData> SubArr;  ///< from left to right
  RewardList Rewards;                   ///< that the factor multiplies
};

/// A needle swings over a bow of factors, and a film stops it: the layout "SpinArea".
class SpinArea : public engine::Component {
  PARTS((engine::SceneObject, Arrow))
  CLICKS(ClickNormalBtn, ClickDoubleBtn)

 public:
  /// The choice was made: with a film the factor that it stopped at, else 1.
  engine::Signal<bool, float> SpinFinishBlock;
  /// What lies under the needle now.
  engine::Signal<float> RollingBlock;

  void RefreshUI(SpinAreaData data);
  /// From the middle, to either side.
  void StartPointShake();
  float MultiUnderArrow() const;

  void ClickNormalBtn();
  void ClickDoubleBtn();

  void OnDisabled() override { shaking_.Kill(); }

 private:
  void Turn(float part);
  void Finish(bool adGet, float multi);

  SpinAreaData data_;
  float part_ = 0;  ///< of the bow, from its left end
  int opening_ = 0;
  bool chosen_ = false;
  engine::TweenHandle shaking_;
};

}  // namespace game
