#pragma once

#include <exception>
#include <string>

#include "engine/base/run/Log.h"
#include "engine/base/text/TypeName.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Calls a hook of a component. If it throws an exception, logs that with the hook's name and the object's path.
template <class F>
void CallHook(Component& part, const char* hook, F&& call) {
  try {
    call();
  } catch (const std::exception& thrown) {
    Log::Exception(thrown, TypeName(part) + "::" + hook + " on " + part.Object().Path());
  }
}

}  // namespace engine
