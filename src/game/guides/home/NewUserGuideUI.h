#pragma once

/// The first steps of a new player at home, each remembered in the profile once it is done.
namespace game::NewUserGuideUI {

enum Step { Task1, TaskItem1, ThreeMatchGame1, ThreeMatchGame2, Task2, TaskItem2, Completed };

bool IsShowing();
/// False, and nothing else, unless the player is at that step.
bool CloseGuide(Step step);

void ShowTaskGuide1();
void ShowTaskGuide2();
void ShowTaskItemGuide1();
void ShowTaskItemGuide2();
void ShowThreeMatchGuide1();

}  // namespace game::NewUserGuideUI
