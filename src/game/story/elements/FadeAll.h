#pragma once

#include "engine/anim/Tween.h"
#include "engine/ui/Group.h"

namespace game {

/// Fades an object together with its children.
inline engine::TweenHandle FadeAll(engine::SceneObject& object, float to, float seconds = 0.3f) {
  return engine::Tween(object.GetOrAdd<engine::Group>()).Alpha(to, seconds);
}
inline engine::TweenHandle FadeIn(engine::SceneObject& object, float seconds = 0.3f) {
  object.GetOrAdd<engine::Group>().SetAlpha(0);
  return FadeAll(object, 1, seconds);
}

}  // namespace game
