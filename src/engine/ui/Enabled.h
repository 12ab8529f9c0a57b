#pragma once

#include "engine/scene/SceneObject.h"

namespace engine {

/// Returns the object's first T, or nullptr if there is none or it is switched off.
template <class T>
T* GetEnabled(const SceneObject& object) {
  T* part = object.Get<T>();
  return part && part->Enabled() ? part : nullptr;
}

}  // namespace engine
