#pragma once

// Nothing in the game uses this yet.

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// What a page of events shows while there is none to play.
class EventEmptyState : public engine::Component {
  PARTS((engine::SceneObject, gift), (engine::SceneObject, man), (engine::SceneObject, woman),
        (engine::Label, txtTitle), (engine::Label, txtSubTitle), (engine::Label, txtDesc))

 public:
  /// Tells from which merge level there are events.
  void ShowWelcomeState();
  /// Tells that the next event will begin soon.
  void ShowEventOnWayState();
};

}  // namespace game
