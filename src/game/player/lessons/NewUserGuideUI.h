#pragma once

/// The first steps of a new player at home, as the records follow them. How far he is stands in the profile. Who points
/// the way is MergeUIGuideManager.
namespace game::NewUserGuideUI {

enum Step { Task1, TaskItem1, ThreeMatchGame1, ThreeMatchGame2, Task2, TaskItem2, Completed };

bool IsAt(Step step);

// Nothing happens unless he is at that step

/// He sees what he could do.
void ShowGuide(Step step);
/// He did it.
void CloseGuide(Step step);

}  // namespace game::NewUserGuideUI
