#pragma once

namespace engine {
class SceneObject;
}

namespace game {

/// The buttons below it that its layout has bound are heard from now on; all others are bound by
/// `UIExtension::AddClickListener`, with their sound. Forms do it themselves.
void SoundClicks(engine::SceneObject& screen);

}  // namespace game
