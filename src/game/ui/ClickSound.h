#pragma once

namespace engine {
class SceneObject;
}

namespace game {

/// Adds the click sound to the buttons that the layout has bound. Forms call this themselves. All other buttons get
/// their sound from `UIExtension::AddClickListener`.
void AddClickSounds(engine::SceneObject& screen);

}  // namespace game
