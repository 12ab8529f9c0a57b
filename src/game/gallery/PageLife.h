#pragma once

namespace engine {
class SceneObject;
}

namespace game {

/// Animates a page that was just shown, as far as its layout alone allows: dialogs open, bars fill, lights turn, green
/// buttons pay coins to the counter, and characters react to taps.
void AnimatePage(engine::SceneObject& page);

}  // namespace game
