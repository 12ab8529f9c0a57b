#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// The first part of that class, unless it is switched off.
template <class T>
T* GetEnabled(const SceneObject& object) {
  T* part = object.Get<T>();
  return part && part->Enabled() ? part : nullptr;
}

}  // namespace engine
