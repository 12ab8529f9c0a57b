#pragma once

#include <vector>

#include "engine/anim/Tween.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct DRMergeFloatGift;

/// A present under a balloon. It sails along the upper edge of the board and rocks on its way, and can be dragged
/// elsewhere. A tap shows a film and opens it.
class FloatGiftUI : public engine::Component, public engine::DragHandler {
  PARTS((engine::SceneObject, Gift), (engine::SceneObject, VideoBtn))
  CLICKS(OnClickVideo)

 public:
  /// Below them it sails, so that whoever serves them gets no film.
  void SetWay(const engine::SceneObject& guests) { guests_ = guests; }
  /// Nothing when there is no present for this player.
  void Show();
  void Hide();

  void OnClickVideo();

  void OnFrame(float seconds) override;
  void OnBeginDrag(const engine::Pointer& pointer) override;
  void OnDrag(const engine::Pointer& pointer) override;
  void OnEndDrag(const engine::Pointer& pointer) override;

 private:
  enum FloatGiftDir { ToRight, ToLeft };
  void ChooseWay();
  void Float(engine::Vec2 start, engine::Vec2 bend);
  void LetTapsThrough();
  static void GetRewardByAd();

  engine::Ref<const engine::SceneObject> guests_;
  FloatGiftDir floatDir_ = ToRight, rotateDir_ = ToRight;
  float rotateTimer_ = 0, speed_ = 1;
  double tappedElsewhere_ = 0;  ///< real time
  engine::Vec2 end_;
  engine::TweenHandle floating_;
};

}  // namespace game
