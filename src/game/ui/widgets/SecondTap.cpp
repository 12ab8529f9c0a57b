#include "game/ui/widgets/SecondTap.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"

namespace game {
namespace {

/// Whoever goes on tapping in the same hurry has not looked yet.
void HearAfter(double seconds, engine::SceneObject& object) {
  constexpr double kRest = 0.4;
  engine::Timers::Instance().After(object, seconds, [&object] {
    const double toRest = kRest - engine::Pointer::Instance().SincePress();
    if (toRest > 0) return HearAfter(toRest, object);
    object.Get<engine::Group>()->SetInteractable(true);
  });
}

void StayDeaf(engine::SceneObject& object, double seconds) {
  object.GetOrAdd<engine::Group>().SetInteractable(false);
  HearAfter(seconds, object);
}

}  // namespace

void IgnoreSecondTap(engine::SceneObject& object) {
  StayDeaf(object, 0.4);
}

void IgnoreMoreTaps(engine::SceneObject& object) {
  StayDeaf(object, 0.7);
}

}  // namespace game
