#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A hand that shows, once, how to renew the daily offers. It is for players who have never done so.
class DailyOfferSoftGuide : public engine::Component {
  PARTS((engine::SceneObject, RootNode), (engine::Image, GuideHand), (engine::SceneObject, ClickEffect))

 public:
  /// Shows the hand if the player needs it.
  void ShowSoftGuide();
  void OnFrame(float seconds) override;

 private:
  bool IsInSight() const;
  /// Shows the hand after some seconds. A tap removes it, but only after it was visible for a moment.
  engine::Routine WaitAndShow();
  engine::Routine HandLoop();

  bool tapped_ = false;  ///< since the hand appeared
  engine::RoutineHandle showing_, loop_;
};

}  // namespace game
