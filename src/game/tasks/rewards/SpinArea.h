#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

enum SpinAreaSourceType { SpinAreaSourceTypeChapterFinish, SpinAreaSourceTypeActivity, SpinAreaSourceTypeLevel };

struct SpinAreaSubData {
  float Ratio = 0;  ///< its share of the dial; all shares add up to 1
  float Multi = 1;
};
struct SpinAreaData {
  SpinAreaSourceType SourceType = SpinAreaSourceTypeChapterFinish;
  std::string SpinSprite = "multiplier";  ///< the picture of the dial
  int RewardDiamondCount = 0;             ///< the gems that the factor multiplies
  std::vector<SpinAreaSubData> SubArr;    ///< from left to right
};

/// An arrow that swings over a dial of factors until the player stops it by watching an ad. It waits for as long as a
/// tap may last, so that players get the factor that they saw when they pressed. Uses the layout "SpinArea".
class SpinArea : public engine::Component {
  PARTS((engine::SceneObject, Arrow), (engine::Image, SpinImage), (engine::SceneObject, DiamondBtn),
        (engine::Optional<engine::Label>, DiamondText), (engine::SceneObject, NoDiamondIconBtn))
  CLICKS(ClickNormalBtn, ClickDoubleBtn)

 public:
  /// Fired when the player has chosen: true and the factor under the arrow with an ad, false and 1 without.
  engine::Signal<bool, float> SpinFinishBlock;
  /// Fired with the factor under the arrow while it swings.
  engine::Signal<float> RollingBlock;

  void RefreshUI(SpinAreaData data);
  void StartPointShake();

  void ClickNormalBtn();
  /// If the ad brings no reward, the arrow stays where it is, and the player can try again.
  void ClickDoubleBtn();
  /// Ends the choice with any factor.
  void AddValueMulti(bool adGet, float multi);

  void OnFrame(float seconds) override;
  void OnDisabled() override { shaking_ = false; }

 private:
  float MultiUnderArrow() const;

  SpinAreaData data_;
  int opening_ = 0;
  bool chosen_ = false, shaking_ = false;
  float shakenFor_ = 0;
};

}  // namespace game
