#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A hand that shows once, to a player who never did it, that the daily offers can be renewed.
class DailyOfferSoftGuide : public engine::Component {
  PARTS((engine::SceneObject, RootNode), (engine::Image, GuideHand), (engine::SceneObject, ClickEffect))

 public:
  /// After some seconds, for a player who needs it.
  void ShowSoftGuide();
  void OnFrame(float seconds) override;

 private:
  /// A tap takes it away, but not before it has been seen for a moment.
  void HideSoftGuide();
  engine::Routine WaitAndShow();
  engine::Routine WaitAndHide();
  engine::Routine HandLoop();

  float elapsedSeconds_ = 0;
  engine::RoutineHandle pendingShow_, hiding_, loop_;
};

}  // namespace game
