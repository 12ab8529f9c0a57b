#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A hand that shows once, to a player who never did it, that the daily offers can be renewed.
class DailyOfferSoftGuide : public engine::Component {
  PARTS((engine::SceneObject, RootNode), (engine::Image, GuideHand), (engine::SceneObject, ClickEffect))

 public:
  /// For a player who needs it.
  void ShowSoftGuide();
  void OnFrame(float seconds) override;

 private:
  bool IsInSight() const;
  /// Comes after some seconds. A tap takes it away, but not before it has been seen for a moment.
  engine::Routine WaitAndShow();
  engine::Routine HandLoop();

  bool tapped_ = false;  ///< while it was to be seen
  engine::RoutineHandle showing_, loop_;
};

}  // namespace game
