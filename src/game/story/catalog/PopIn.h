#pragma once

namespace engine {
class SceneObject;
}

namespace game {

/// Lets a page with chapters or letters pop in, with its sound. For a page that the player has opened.
void PopIn(engine::SceneObject& page);

}  // namespace game
