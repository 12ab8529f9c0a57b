#pragma once

namespace engine {
class SceneObject;
}

namespace game {

/// Lets a page that was just shown do what it does in the game, as far as its looks alone tell: dialogs open, bars
/// fill, light turns, green buttons pay coins to the counter, and whoever stands there changes clothes when tapped.
void BringToLife(engine::SceneObject& page);

}  // namespace game
