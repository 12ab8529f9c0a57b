#pragma once

namespace game {

class MixAndMatchSkinBaseManager;

/// Who is being dressed.
namespace DressUpHelper {

/// Puts the present chapter's person on the stage. None where there is nobody to put there.
MixAndMatchSkinBaseManager* SpawnCharacter();
/// Anybody, for the wardrobe.
MixAndMatchSkinBaseManager* SpawnCharacter(int id);
/// Who was put there last; none once that one has gone.
MixAndMatchSkinBaseManager* CurCharacter();

}  // namespace DressUpHelper
}  // namespace game
