#include "game/ui/widgets/SecondTap.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Timers.h"
#include "engine/ui/Group.h"

void game::IgnoreSecondTap(engine::SceneObject& object) {
  constexpr float kSeconds = 0.4f;
  auto& group = object.GetOrAdd<engine::Group>();
  group.SetInteractable(false);
  engine::Timers::Instance().After(object, kSeconds, [&group] { group.SetInteractable(true); });
}
