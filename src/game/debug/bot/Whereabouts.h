#pragma once

/// Tells which screen the player is looking at.
namespace game::Whereabouts {

/// The launch page is waiting for the player.
bool IsAtStart();
bool IsInStory();
bool IsAtCounter();
bool IsInLevels();
/// A character is commenting on a finished task.
bool IsPraised();
/// The celebration at the end of a chapter.
bool IsAtFeast();
bool IsAtTasks();
/// The player is choosing a look for a task they have paid for.
bool IsChoosingSkin();
bool IsHome();

}  // namespace game::Whereabouts
