#pragma once

/// Decides which characters the player can dress in the wardrobe: those they have met in the story.
namespace game::CharaGroupManager {

/// Returns whether the player can dress anybody in the wardrobe.
bool IsWardrobeUnlocked();

/// Decides once whether the wardrobe is new to this player. Called at the start, before the story moves on.
void CheckIsNewPlayer();
bool IsNewPlayer();

/// Unlocks the characters of all chapters before the current one.
void CheckHaveAnyCharaUnlockByChapterID();
/// Like the function above, but includes the current chapter, which has just ended.
void CheckHaveAnyCharaUnlockWhenChapterFinish();

/// Introduces the wardrobe when it has just been unlocked. Returns whether it did so.
bool CheckIsUnlockWardrobeFirst();

}  // namespace game::CharaGroupManager
