#pragma once

#include <functional>
#include <string_view>

#include "game/chapter/DressUpSectionModel.h"

namespace game {
class ChangeSkinView;
}

/// What a task does to whoever is on the stage, from its payment to the answer that the person gives.
namespace game::TaskOnStage {

/// Leads to what the task has: a choice in that view, a screen of its own, or a change without a choice.
void Route(const DressUpSectionModel& task, ChangeSkinView& choice);

/// The camera goes to what the task changes.
void LookAt(const DRTaskList& task);
/// The home page clears the view of the stage, or comes back.
void MakeRoom(bool clears);

/// What the person says to it, one thing after the other; `then` runs when the player has read all of it.
void Say(const DRTaskList& task, std::function<void()> then);
/// The change is on. The person says something to it, then the page comes back, and with the last task the chapter
/// ends. `isAgain`: the task was done before.
void Answer(const DressUpSectionModel& task, bool isAgain);

/// For the records. `chosen` is the id of the look and `place` its place among the task's, from 1; 0 for none.
void TellFinished(const DressUpSectionModel& task, std::string_view unlockType, int chosen, int place);

}  // namespace game::TaskOnStage
