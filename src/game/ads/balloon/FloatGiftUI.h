#pragma once

#include <vector>

#include "engine/anim/Tween.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct DRMergeFloatGift;

/// A gift under a balloon. It drifts swaying along the upper edge of the board and can be dragged aside. Tapping it
/// plays a rewarded ad and opens the gift.
class FloatGiftUI : public engine::Component, public engine::DragHandler {
  PARTS((engine::SceneObject, Gift), (engine::SceneObject, VideoBtn))
  CLICKS(OnClickVideo)

 public:
  /// Sets the row of guests. The gift drifts below it, so that serving a guest doesn't start an ad by accident.
  void SetGuestRow(const engine::SceneObject& guests) { guests_ = guests; }
  /// Does nothing if this player's experiment group has no gifts.
  void Show();
  void Hide();

  void OnClickVideo();

  void OnFrame(float seconds) override;
  void OnBeginDrag(const engine::Pointer& pointer) override;
  void OnDrag(const engine::Pointer& pointer) override;
  void OnEndDrag(const engine::Pointer& pointer) override;

 private:
  enum FloatGiftDir { ToRight, ToLeft };
  void ChoosePath();
  void Float(engine::Vec2 start, engine::Vec2 bend);
  void LetTapsThrough();
  static void GetRewardByAd();

  engine::Ref<const engine::SceneObject> guests_;
  FloatGiftDir floatDir_ = ToRight, rotateDir_ = ToRight;
  float rotateTimer_ = 0, speed_ = 1;
  double tappedElsewhere_ = 0;  ///< real time of the last tap that missed the gift
  engine::Vec2 end_;
  engine::TweenHandle floating_;
};

}  // namespace game
