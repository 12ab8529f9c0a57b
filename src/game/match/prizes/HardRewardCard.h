#pragma once

#include <functional>
#include <utility>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/MatchKinds.h"

namespace game {

/// A card with a reward on its face.
class HardRewardCard : public engine::Component {
  PARTS((engine::Button, btn), (engine::SceneObject, bgBack), (engine::SceneObject, bgFront),
        (engine::SceneObject, rewardLight), (engine::Image, rewardImg), (engine::Label, rewardNum),
        (engine::SceneObject, adIcon))

 public:
  enum class Type { Diamond, Coin, RoundBomb, HorizontalBomb, VerticalBomb, ColorBomb, MagicWand };

  /// Returns the booster of a card that has one.
  static CandyBoosterType BoosterOf(Type type);

  void OnCreated() override;
  /// Puts the card face down at that place.
  void Init(const engine::SceneObject& place);
  /// Sets what a tap does. Without a callback, the card doesn't react.
  void SetTap(std::function<void()> tapped) { tapped_ = std::move(tapped); }
  bool HasTap() const { return static_cast<bool>(tapped_); }

  /// `adIconShow` tells whether the card costs an ad.
  void ShowBack(bool adIconShow);
  void ShowFront(Type type, int num);
  void FlipToBack(bool adIconShow);
  void FlipToFront(Type type, int num);
  /// Turns over the card that the player has chosen, which grows meanwhile.
  void FlipToFrontWithScale(Type type, int num, std::function<void()> endAction);
  void MoveTo(const engine::SceneObject& place, float seconds);
  /// Shows that the card costs an ad.
  void ShowAdIcon(bool anim);

  const engine::SceneObject& Reward() const { return rewardImg->Object(); }

 private:
  /// Turns the card by half, changes its face, and turns it back.
  void Flip(std::function<void()> change, float nearer = 1, std::function<void()> done = {});

  std::function<void()> tapped_;
};

}  // namespace game
