#pragma once

#include <functional>
#include <utility>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A card with coins on its face.
class HardRewardCard : public engine::Component {
  PARTS((engine::Button, btn), (engine::SceneObject, bgBack), (engine::SceneObject, bgFront),
        (engine::SceneObject, rewardLight), (engine::Image, rewardImg), (engine::Label, rewardNum),
        (engine::SceneObject, adIcon))

 public:
  void OnCreated() override;
  /// Puts the card face down at that place.
  void Init(const engine::SceneObject& place);
  /// Sets what a tap does. Without a callback, the card doesn't react.
  void SetTap(std::function<void()> tapped) { tapped_ = std::move(tapped); }
  bool HasTap() const { return static_cast<bool>(tapped_); }

  void FlipToFront(int coins);
  void FlipToBack();
  /// Turns over the card that the player has chosen, which grows meanwhile.
  void FlipToFrontWithScale(int coins, std::function<void()> done);
  void MoveTo(const engine::SceneObject& place, float seconds);
  /// Shows that the card costs an ad.
  void ShowAdIcon();

  const engine::SceneObject& Reward() const { return rewardImg->Object(); }

 private:
  void ShowFace(int coins);
  void Flip(int coins, float nearer, std::function<void()> done = {});

  std::function<void()> tapped_;
};

}  // namespace game
