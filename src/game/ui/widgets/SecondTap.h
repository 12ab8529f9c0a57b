#pragma once

namespace engine {
class SceneObject;
}

namespace game {

/// Keeps the second of two quick taps from hitting what has just appeared. Buttons in `object` ignore taps for a
/// moment, and for as long as the player goes on tapping in the same place.
void IgnoreSecondTap(engine::SceneObject& object);
/// The same for a little longer. For dialogs that open over something that players tap repeatedly.
void IgnoreMoreTaps(engine::SceneObject& object);

}  // namespace game
