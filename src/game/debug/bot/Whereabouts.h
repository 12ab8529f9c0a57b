#pragma once

/// Where the game is, as somebody sees who looks at the screen.
namespace game::Whereabouts {

/// The launch page waits for the player.
bool IsAtStart();
bool IsInStory();
bool IsAtCounter();
bool IsInLevels();
/// Somebody says what he thinks of a task.
bool IsPraised();
/// A chapter ends.
bool IsAtFeast();
bool IsAtTasks();
/// A paid task asks how it shall look.
bool IsChoosingSkin();
bool IsHome();

}  // namespace game::Whereabouts
