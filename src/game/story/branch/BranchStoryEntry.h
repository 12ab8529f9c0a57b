#pragma once

namespace engine {
class SceneObject;
}

/// The envelope on the home page.
namespace game::BranchStoryEntry {

/// Its part in the home page's list.
void Fill();
/// Tells the player at home what has begun, or will begin, unless something else wants him.
void CheckStart();
/// Who does not want to begin that story now finds it here; it no longer comes by itself.
void PutAside(int batchId);
/// None elsewhere, and while it is not there.
engine::SceneObject* Button();

}  // namespace game::BranchStoryEntry
