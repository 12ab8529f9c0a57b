#pragma once

/// Follows a new player's first steps at home for analytics. The profile holds the progress; MergeUIGuideManager shows
/// the guide itself.
namespace game::NewUserGuideUI {

enum Step { Task1, TaskItem1, ThreeMatchGame1, ThreeMatchGame2, Task2, TaskItem2, Completed };

bool IsAt(Step step);

// These do nothing unless the player is at that step

/// The player sees what to do.
void ShowGuide(Step step);
/// The player has done it.
void CloseGuide(Step step);

}  // namespace game::NewUserGuideUI
