#include "engine/scene/Component.h"

#include "engine/scene/Hook.h"
#include "engine/scene/World.h"

namespace engine {

bool Component::ActiveAndEnabled() const {
  return enabled_ && object_ && object_->ActiveInTree();
}

void Component::SetEnabled(bool enabled) {
  if (enabled == enabled_) return;
  enabled_ = enabled;
  if (!object_ || !object_->ActiveInTree()) return;
  if (enabled) {
    object_->Wake(*this);
  } else {
    object_->Sleep(*this);
  }
}

void Component::Remove() {
  StopAll();
  object_->Sleep(*this);
  LeaveRefs();
  auto& parts = object_->components_;
  const auto found = std::find_if(parts.begin(), parts.end(), [this](const auto& part) { return part.get() == this; });
  if (found == parts.end()) return;
  World::Instance().Bury(std::move(*found));
  parts.erase(found);
  ++SceneObject::treeChanges_;
}

RoutineHandle Component::Start(Routine routine) {
  return StartOn(*object_, this, std::move(routine));
}

void Component::StopAll() {
  object_->StopStartedBy(*this);
}

void Component::TellDestroyed() {
  if (created_ && !std::exchange(told_, true)) CallHook(*this, "OnDestroyed", [&] { OnDestroyed(); });
}

}  // namespace engine
