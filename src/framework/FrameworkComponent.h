#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

namespace framework {

/// Base class of all components of the framework. There is one of each.
class FrameworkComponent : public engine::Component {
 public:
  FrameworkComponent() = default;
  FrameworkComponent(const FrameworkComponent&) = delete;

 protected:
  /// Returns another component of the framework.
  template <class T>
  T& The() const {
    return *Object().Get<T>();
  }
};

}  // namespace framework
