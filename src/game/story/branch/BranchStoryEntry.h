#pragma once

namespace engine {
class SceneObject;
}

/// The envelope on the home page, which leads to the side stories.
namespace game::BranchStoryEntry {

/// Registers the envelope with HomeEntries.
void Register();
/// Tells a player at home about a side story that begins now or later, unless another pop-up goes first.
void CheckStart();
/// Called when the player doesn't want to begin that story now. It no longer pops up, but waits behind the envelope.
void Postpone(int batchId);
/// Returns the envelope, or nullptr if it is not on the screen.
engine::SceneObject* Button();

}  // namespace game::BranchStoryEntry
