#pragma once

#include <exception>
#include <string>

#include "engine/base/run/Log.h"
#include "engine/base/text/TypeName.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Calls a hook of a component. What it throws is logged with its place and ends there.
template <class F>
void CallHook(Component& part, const char* hook, F&& call) {
  try {
    call();
  } catch (const std::exception& thrown) {
    Log::Exception(thrown, TypeName(part) + "::" + hook + " on " + part.Object().Path());
  }
}

}  // namespace engine
