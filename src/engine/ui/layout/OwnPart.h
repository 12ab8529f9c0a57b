#pragma once

#include <string>
#include <string_view>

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
/// The same of the part with that name: for cells that need no class of their own.
template <class T>
T& OwnPart(SceneObject& object, std::string_view name) {
  SceneObject* part = object.FindDeep(name);
  return OwnPart<T>(part ? *part : object.AddChild(std::string(name)));
}

}  // namespace engine
