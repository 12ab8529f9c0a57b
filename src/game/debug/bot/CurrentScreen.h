#pragma once

namespace game {
class ChangeSkinView;
}

/// Tells which screen the player is looking at.
namespace game::CurrentScreen {

/// The launch page is waiting for the player.
bool IsAtLaunchPage();
bool IsInStory();
bool IsAtCounter();
bool IsInLevels();
/// A character is commenting on a finished task.
bool IsAtTaskFeedback();
/// The celebration at the end of a chapter, or its reward.
bool IsAtChapterFinish();
bool IsAtTasks();
/// Returns the page on which the player chooses a look for a task they have paid for, or nullptr if it isn't open.
ChangeSkinView* SkinChoice();
inline bool IsChoosingSkin() {
  return SkinChoice() != nullptr;
}
bool IsHome();

}  // namespace game::CurrentScreen
