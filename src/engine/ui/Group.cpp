#include "engine/ui/Group.h"

#include "engine/ui/Enabled.h"

namespace engine {

bool Group::AllowsUse(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->Parent()) {
    const Group* group = GetEnabled<Group>(*at);
    if (group && !group->Interactable()) return false;
  }
  return true;
}

}  // namespace engine
