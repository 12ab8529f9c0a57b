#pragma once

#include <functional>
#include <string_view>

#include "game/chapter/DressUpSectionModel.h"

namespace game {
class ChangeSkinView;
}

/// Shows a paid task on the stage, from its choice to the character's reaction.
namespace game::TaskOnStage {

/// Starts a task: opens its choice in that view, opens its own screen, or makes a change without a choice.
void Route(const DressUpSectionModel& task, ChangeSkinView& choice);

/// Moves the camera to what the task changes.
void LookAt(const DRTaskList& task);
/// Slides the home page's panels away, or back in.
void SetPanelsHidden(bool hidden);

/// Shows what the character says about the task, one comment at a time. `then` runs when the player has read them all.
void ShowFeedBack(const DRTaskList& task, std::function<void()> then);
/// Call this when the change has been made. The character comments on it and the home page comes back. The last task
/// ends the chapter. `isAgain` means that the task was done before.
void Answer(const DressUpSectionModel& task, bool isAgain);

/// Reports the task to analytics. `chosen` is the id of the chosen look and `place` its number among the task's looks,
/// from 1.
void ReportFinished(const DressUpSectionModel& task, std::string_view unlockType, int chosen, int place);

}  // namespace game::TaskOnStage
