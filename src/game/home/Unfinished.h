#pragma once

#include <optional>

#include "game/chapter/DressUpSectionModel.h"

namespace game {

/// Returns a paid task whose look was not chosen yet when the game ended.
std::optional<DressUpSectionModel> FindUnchosenTask();

/// Returns whether FinishWhatWasLeft() has something to resume.
bool IsAnythingLeft();
/// Resumes what was interrupted on an earlier visit: choosing the look of a paid task, ending its chapter, or starting
/// the next story.
void FinishWhatWasLeft();

}  // namespace game
