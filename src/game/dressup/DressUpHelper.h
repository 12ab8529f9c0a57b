#pragma once

namespace game {

class MixAndMatchSkinBaseManager;

/// Puts characters on the stage, where they are dressed.
namespace DressUpHelper {

/// Shows the current chapter's character. Returns nullptr if there is none.
MixAndMatchSkinBaseManager* SpawnCharacter();
/// Shows any character, for the wardrobe.
MixAndMatchSkinBaseManager* SpawnCharacter(int id);
/// Takes the character off the stage. The next visit shows the same object again.
void DespawnCharacter();
/// Returns the character that was shown last, or nullptr if it is gone.
MixAndMatchSkinBaseManager* CurCharacter();

}  // namespace DressUpHelper
}  // namespace game
