#pragma once

namespace engine {
class SceneObject;
}

namespace game {

/// The second of two quick taps is not for what stands there now: buttons in that object stay deaf for a moment, and
/// for as long as somebody taps on and on where he did before.
void IgnoreSecondTap(engine::SceneObject& object);
/// The same a little longer, for a dialog that has come over a thing on which somebody taps again and again.
void IgnoreMoreTaps(engine::SceneObject& object);

}  // namespace game
