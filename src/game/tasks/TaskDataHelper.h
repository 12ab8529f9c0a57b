#pragma once

/// How far the player is through the tasks of the present chapter. A chapter without a feast of its own shares the bar
/// with the one after it.
namespace game::TaskDataHelper {

int TotalTaskCount();
/// So many of them belong to the chapter before.
int LastChapterTaskCount();
/// A task that ends the chapter is done, whatever else is open; never in the last chapter.
bool IsChapterCompletedByTask();
/// How many count as done when so many tasks of this chapter are.
int DoneCount(int finished);
/// From 0 to 1; 0 once all stories are read.
float GetProgress();

}  // namespace game::TaskDataHelper
