#include "game/ui/widgets/SecondTap.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Group.h"

namespace game {
namespace {

void StayDeaf(engine::SceneObject& object, float seconds) {
  auto& group = object.GetOrAdd<engine::Group>();
  group.SetInteractable(false);
  engine::Timers::Instance().After(object, seconds, [&group] { group.SetInteractable(true); });
}

}  // namespace

void IgnoreSecondTap(engine::SceneObject& object) {
  StayDeaf(object, 0.4f);
}

void IgnoreMoreTaps(engine::SceneObject& object) {
  StayDeaf(object, 0.7f);
}

}  // namespace game
