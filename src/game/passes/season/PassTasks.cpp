#include "game/passes/season/PassTasks.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/StoryRows.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// Whether the remaining tasks of the story give enough experience for the next level.
bool CanRaiseLevel() {
  const UserModel& user = User().Model();
  const DRMergeLevel* level = FindRow<DRMergeLevel>(user.MergeLevel);
  if (!level || !FindRow<DRMergeLevel>(user.MergeLevel + 1)) return false;
  int missing = level->Exp - user.MergeExp;
  for (int chapter = user.ChapterID; chapter > 0; chapter = StoryLineManager::Instance().FindNextId(chapter)) {
    for (const int id : StoryLineManager::GetChapterTaskIds(chapter).value_or(std::vector<int>())) {
      const auto& paid = user.FinishTaskIDs;
      const DRTaskList* task = FindRow<DRTaskList>(id);
      if (task && std::find(paid.begin(), paid.end(), id) == paid.end()) missing -= task->Exp;
    }
  }
  return missing <= 0;
}

}  // namespace

bool PassTasks::IsForThisPlayer(const DRGamepassTaskExp& task) {
  enum Use { Off, On, InsteadOfLevel };
  if (task.IsOn == InsteadOfLevel) return !CanRaiseLevel();
  const bool raisesLevel = engine::Parse<int>(task.TaskType) == static_cast<int>(PassTask::RaiseLevel);
  return task.IsOn == On && (!raisesLevel || CanRaiseLevel());
}

int PassTasks::GetDNum(const DRGamepassTaskExp& task) {
  if (task.TaskNum_new.empty()) return task.Num;
  const int level = User().MergeLevel();
  for (const std::string& entry : engine::Split(task.TaskNum_new, ';')) {
    const std::vector<std::string> parts = engine::Split(entry, ',');
    const Vector2Int levels = DataTableUtils::ParseVector2Int(parts.back(), '-');
    if (levels.x <= level && level <= levels.y) return engine::Parse<int>(parts.front());
  }
  return task.Num;
}

}  // namespace game
