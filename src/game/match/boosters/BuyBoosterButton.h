#pragma once

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"
#include "game/match/MatchKinds.h"

namespace game {

/// A booster with how many of it the player has. Where there is none, a tap gets one; the first one says what it does.
class BuyBoosterButton : public engine::Component {
  PARTS((engine::Image, boosterIcon), (engine::SceneObject, amountGroup), (engine::Label, amountText),
        (engine::SceneObject, moreGroup), (engine::SceneObject, filmSign), (engine::SceneObject, price_),
        (engine::Label, priceText), (engine::Optional<engine::SceneObject>, boosterBubble),
        (engine::Optional<engine::Label>, boosterBubbleText))

 public:
  /// `click` is called with each tap while the player has one.
  void Show(CandyBoosterType type, std::function<void()> click);
  CandyBoosterType GetCandyBoosterType() const { return type_; }

  /// It hops, to be noticed.
  void StartAnimation();
  void StopAnimation();
  /// Praises the wand for some seconds.
  void ShowMagicWandBubble();
  void HideMagicWandBubble();

  void OnEnabled() override;
  void OnDisabled() override;

 protected:
  virtual void RefreshAmount();

 private:
  void OnChanged(engine::Args&) { RefreshAmount(); }
  /// One more has come.
  void Welcome() const;
  void OnTap();
  engine::Routine Praise();
  /// For gems or a film.
  void GetOne();

  CandyBoosterType type_ = CandyBoosterType::Lollipop;
  std::function<void()> click_;
  int count_ = -1;  ///< that it shows; below 0 before it shows any
  engine::TweenHandle hopping_;
  engine::Vec2 rest_;  ///< where it lies while it does not hop
  engine::RoutineHandle praising_;
};

}  // namespace game
