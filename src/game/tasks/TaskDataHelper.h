#pragma once

/// The player's progress through the tasks of the current chapter. A chapter without a celebration at its end shares
/// its progress bar with the next one.
namespace game::TaskDataHelper {

int TotalTaskCount();
/// Returns how many of them belong to the previous chapter.
int LastChapterTaskCount();
/// Whether a task that ends the chapter is done, even if others are open. Always false in the last chapter.
bool IsChapterCompletedByTask();
/// Returns how many tasks count as done if `finished` tasks of this chapter are.
int DoneCount(int finished);
/// Returns the progress from 0 to 1, or 0 once all stories have been read.
float GetProgress();

}  // namespace game::TaskDataHelper
