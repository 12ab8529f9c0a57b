#pragma once

#include <string>

#include "engine/base/text/TypeName.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Says once in the log that a layout lacks something; see MissingParts().
void ReportMissing(const std::string& what);

/// What a class relies on at an object itself, such as its Button. Where the layout has none that is reported, and the
/// object gets one.
template <class T>
T& OwnPart(SceneObject& object) {
  if (T* there = object.Get<T>()) return *there;
  ReportMissing("\"" + object.Name() + "\" is no " + TypeName(typeid(T)));
  return object.Add<T>();
}

}  // namespace engine
