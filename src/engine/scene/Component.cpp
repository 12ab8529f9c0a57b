/*
 * Switches a component on and off and takes it off its object, which does the actual waking and
 * sleeping.
 */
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
  // On a hidden object only the flag changes; Wake() reads it when the object is shown.
  if (!object_) return;
  object_->MarkLayoutDirty();
  if (!object_->ActiveInTree()) return;
  if (enabled) {
    object_->Wake(*this);
  } else {
    object_->Sleep(*this);
  }
}

void Component::Remove() {
  StopAll();
  object_->Sleep(*this);
  ClearRefs();
  auto& parts = object_->components_;
  // Search only now: OnDisabled() may have changed the list or removed this component already.
  const auto found = std::find_if(parts.begin(), parts.end(), [this](const auto& part) { return part.get() == this; });
  if (found == parts.end()) return;
  World::Instance().FreeLater(std::move(*found));
  parts.erase(found);
  object_->MarkLayoutDirty();
  ++SceneObject::treeVersion_;
}

RoutineHandle Component::Start(Routine routine) {
  return StartOn(*object_, this, std::move(routine));
}

void Component::StopAll() {
  object_->StopStartedBy(*this);
}

void Component::NotifyDestroyed() {
  // A component that never got OnCreated() gets no OnDestroyed() either.
  if (created_ && !std::exchange(notified_, true)) CallHook(*this, "OnDestroyed", [&] { OnDestroyed(); });
}

}  // namespace engine
