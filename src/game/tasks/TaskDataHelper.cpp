#include "game/tasks/TaskDataHelper.h"

#include <algorithm>

#include "game/chapter/line/StoryLineManager.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"

namespace game {

int TaskDataHelper::LastChapterTaskCount() {
  const DressUpLevelConfigModel* last = DressUpManager::Instance().LastConfigModel();
  return last && !last->showChapterFinishScene ? last->TaskCount() : 0;
}

int TaskDataHelper::TotalTaskCount() {
  const DressUpLevelConfigModel* current = DressUpManager::Instance().CurrentConfigModel();
  return (current ? current->TaskCount() : 0) + LastChapterTaskCount();
}

bool TaskDataHelper::IsChapterCompletedByTask() {
  if (StoryLineManager::Instance().IsLastChapter()) return false;
  const std::vector<int>& finished = User().Model().FinishTaskIDs;
  return std::any_of(finished.begin(), finished.end(), [](int id) {
    const DRTaskList* task = FindRow<DRTaskList>(id);
    return task && (task->TaskType == TaskTypeFinishChapter || task->TaskType == TaskTypeNewStory);
  });
}

int TaskDataHelper::DoneCount(int finished) {
  const int total = TotalTaskCount();
  return IsChapterCompletedByTask() ? total : std::min(finished + LastChapterTaskCount(), total);
}

float TaskDataHelper::GetProgress() {
  const int total = TotalTaskCount();
  const UserModel& user = User().Model();
  if (user.IsReachAllStroyEnd || total == 0) return 0;
  return static_cast<float>(DoneCount(static_cast<int>(user.FinishTaskIDs.size()))) / static_cast<float>(total);
}

}  // namespace game
