#pragma once

namespace game {

/// Returns whether FinishWhatWasLeft() has something to resume.
bool IsAnythingLeft();
/// Resumes what was interrupted on an earlier visit: choosing the look of a paid task, ending its chapter, or starting
/// the next story.
void FinishWhatWasLeft();

}  // namespace game
