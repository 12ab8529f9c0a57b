#include "game/ui/widgets/SecondTap.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Group.h"
#include "engine/ui/Pointer.h"

namespace game {
namespace {

void StayDeaf(engine::SceneObject& object, double seconds) {
  object.GetOrAdd<engine::Group>().SetInteractable(false);
  engine::Timers::Instance().After(object, seconds, [&object] {
    constexpr double kPause = 0.3;
    const double hurried = kPause - engine::Pointer::Instance().Rest();
    if (hurried > 0) return StayDeaf(object, hurried);
    object.Get<engine::Group>()->SetInteractable(true);
  });
}

}  // namespace

void IgnoreSecondTap(engine::SceneObject& object) {
  StayDeaf(object, 0.4);
}

void IgnoreMoreTaps(engine::SceneObject& object) {
  StayDeaf(object, 0.7);
}

}  // namespace game
