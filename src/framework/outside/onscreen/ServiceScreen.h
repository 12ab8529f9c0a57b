#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/layout/Layouts.h"

namespace framework {

/// Puts an object on top of everything else on the screen.
engine::SceneObject& PutOnTop(std::unique_ptr<engine::SceneObject> object);

/// Destroys such an object. If the player closed it with a double tap, the second tap doesn't hit what lies beneath.
void RemoveFromTop(engine::SceneObject& object);

/// Shows the screen of that class on top of everything else, until its object is destroyed.
template <class T>
T& ShowOnTop() {
  engine::SceneObject& object = PutOnTop(engine::Layouts::Instance().Make<T>(engine::TypeName(typeid(T))));
  return *object.Get<T>();
}

}  // namespace framework
