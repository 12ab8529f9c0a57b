#pragma once

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"
#include "game/match/MatchKinds.h"

namespace game {

/// Shows a booster and how many the player has. If there are none, a tap buys one, except for the first tap, which
/// explains the booster.
class BuyBoosterButton : public engine::Component {
  PARTS((engine::Image, BoosterIcon), (engine::SceneObject, AmountGroup), (engine::Label, AmountText),
        (engine::SceneObject, MoreGroup), (engine::SceneObject, FilmSign), (engine::SceneObject, Price),
        (engine::Label, PriceText), (engine::Optional<engine::SceneObject>, BoosterBubble),
        (engine::Optional<engine::Label>, BoosterBubbleText))

 public:
  /// Sets the booster. `click` is called with each tap while the player has at least one.
  void Show(CandyBoosterType type, std::function<void()> click);
  CandyBoosterType GetCandyBoosterType() const { return type_; }

  /// Makes the button hop, to attract attention.
  void StartAnimation();
  void StopAnimation();
  /// Shows a bubble about the magic wand for some seconds.
  void ShowMagicWandBubble();
  void HideMagicWandBubble();

  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  virtual void RefreshAmount();

 private:
  void OnChanged(engine::Args&) { RefreshAmount(); }
  /// Plays an animation because a booster was added.
  void ShowAdded() const;
  void OnTap();
  engine::Routine ShowBubble();
  /// Buys one for gems or an ad.
  void BuyOne();

  CandyBoosterType type_ = CandyBoosterType::Lollipop;
  std::function<void()> click_;
  int count_ = -1;  ///< the number that is shown; -1 before the first one
  engine::TweenHandle hopping_;
  engine::Vec2 restPosition_;  ///< position while it doesn't hop
  engine::RoutineHandle showingBubble_;
};

}  // namespace game
