#pragma once

#include <string>
#include <string_view>

#include "engine/base/text/TypeName.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Logs once that a layout lacks something; see MissingParts().
void ReportMissing(const std::string& what);

/// Returns the T that a class needs on its own object, such as a Button. If the layout has none there, that is reported
/// and one is added.
template <class T>
T& RequirePart(SceneObject& object) {
  if (T* there = object.Get<T>()) return *there;
  ReportMissing("\"" + object.Name() + "\" has no " + TypeName(typeid(T)));
  return object.Add<T>();
}
/// Does the same for the part of that name. Useful for cells that need no class of their own.
template <class T>
T& RequirePart(SceneObject& object, std::string_view name) {
  SceneObject* part = object.FindInChildren(name);
  return RequirePart<T>(part ? *part : object.AddChild(std::string(name)));
}

}  // namespace engine
