#pragma once

/// Whoever the player has met in the story may be dressed in the wardrobe.
namespace game::CharaGroupManager {

/// The player may dress somebody of the wardrobe.
bool IsWardrobeUnlocked();

/// At the start, before the line of chapters goes on: whether the wardrobe is news to this player.
void CheckIsNewPlayer();
bool IsNewPlayer();

/// Whoever was in the chapters before the present one may be dressed.
void CheckHaveAnyCharaUnlockByChapterID();
/// The present one is over as well.
void CheckHaveAnyCharaUnlockWhenChapterFinish();

/// True when it has just told of the wardrobe for the first time.
bool CheckIsUnlockWardrobeFirst();

}  // namespace game::CharaGroupManager
