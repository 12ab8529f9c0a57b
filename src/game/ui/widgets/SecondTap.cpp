#include "game/ui/widgets/SecondTap.h"

#include "engine/base/run/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"

namespace game {
namespace {

void HearAfter(double seconds, engine::SceneObject& object, double deafSince) {
  engine::Timers::Instance().After(object, seconds, [&object, deafSince] {
    constexpr double kMoment = 0.05;
    if (engine::Pointer::Instance().GoesOnSince(deafSince)) return HearAfter(kMoment, object, deafSince);
    object.Get<engine::Group>()->SetInteractable(true);
  });
}

void StayDeaf(engine::SceneObject& object, double seconds) {
  object.GetOrAdd<engine::Group>().SetInteractable(false);
  HearAfter(seconds, object, engine::Clock::Instance().RealTime());
}

}  // namespace

void IgnoreSecondTap(engine::SceneObject& object) {
  StayDeaf(object, 0.4);
}

void IgnoreMoreTaps(engine::SceneObject& object) {
  StayDeaf(object, 0.7);
}

}  // namespace game
