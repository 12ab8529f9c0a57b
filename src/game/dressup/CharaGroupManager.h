#pragma once

namespace game::CharaGroupManager {

/// The player may dress somebody of the wardrobe.
bool IsWardrobeUnlocked();
/// Whoever was in the chapters before the present one may be dressed.
void CheckHaveAnyCharaUnlockByChapterID();
/// True when it has just told of the wardrobe for the first time.
bool CheckIsUnlockWardrobeFirst();

}  // namespace game::CharaGroupManager
