#include "game/ui/widgets/SecondTap.h"

#include "engine/base/run/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"

namespace game {
namespace {

void ReactAgainAfter(double seconds, engine::SceneObject& object, double ignoringSince) {
  engine::Timers::Instance().After(object, seconds, [&object, ignoringSince] {
    constexpr double kRetrySeconds = 0.05;
    if (engine::Pointer::Instance().KeepsTappingSince(ignoringSince))
      return ReactAgainAfter(kRetrySeconds, object, ignoringSince);
    object.Get<engine::Group>()->SetInteractable(true);
  });
}

void IgnoreTapsFor(engine::SceneObject& object, double seconds) {
  object.GetOrAdd<engine::Group>().SetInteractable(false);
  ReactAgainAfter(seconds, object, engine::Clock::Instance().RealTime());
}

}  // namespace

void IgnoreSecondTap(engine::SceneObject& object) {
  IgnoreTapsFor(object, 0.4);
}

void IgnoreMoreTaps(engine::SceneObject& object) {
  IgnoreTapsFor(object, 0.7);
}

}  // namespace game
