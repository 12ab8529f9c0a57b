#pragma once

#include <vector>

#include "engine/anim/Tween.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct DRMergeFloatGift;

/// A gift under a balloon. It flies in over the guests, bends down to the bottom bar, and sways on its way. It can be
/// dragged aside. Tapping it plays a rewarded ad and opens the gift.
class FloatGiftUI : public engine::Component, public engine::DragHandler {
  PARTS((engine::SceneObject, Gift))
  CLICKS(OnClickVideo)

 public:
  /// Sets the row of guests, where the flight begins, and the bar at which it ends.
  void SetWay(const engine::SceneObject& guests, const engine::SceneObject& bar) {
    guests_ = guests;
    bar_ = bar;
  }
  /// Does nothing if this player's experiment group has no gifts.
  void Show();
  void Hide();
  /// Stops the flight and the swaying.
  void Pause();
  /// Flies on from where it is.
  void Resume();

  void OnClickVideo();

  void OnFrame(float seconds) override;
  void OnBeginDrag(const engine::Pointer& pointer) override;
  void OnDrag(const engine::Pointer& pointer) override;
  void OnEndDrag(const engine::Pointer& pointer) override;

 private:
  enum FloatGiftDir { ToRight, ToLeft };
  void ChosefloatPos();
  void FlyFrom(engine::Vec2 start, engine::Vec2 bend);
  /// Flies to the next point of the way, and then on to the last.
  void GiftFloat();
  static void GetRewardByAd();

  engine::Ref<const engine::SceneObject> guests_, bar_;
  FloatGiftDir floatDir_ = ToRight, rotateDir_ = ToRight;
  float rotateTimer_ = 0, floatSpeed_ = 1;
  bool isPaus_ = false;
  engine::Vec2 end_;
  std::vector<engine::Vec2> allPos_;  ///< the points of the way
  size_t index_ = 1;                  ///< the point to which it flies
  engine::TweenHandle floating_;
};

}  // namespace game
