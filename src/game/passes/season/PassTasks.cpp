/*
 * Picks the goal of a task from ranges of merge levels, or its plain Num if no range fits.
 */
#include "game/passes/season/PassTasks.h"

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/data/DataTableUtils.h"
#include "game/player/profile/UserProxy.h"

namespace game {

int PassTasks::GetDNum(const DRGamepassTaskExp& task) {
  if (task.TaskNum_new.empty()) return task.Num;
  const int level = User().MergeLevel();
  for (const std::string& entry : engine::Split(task.TaskNum_new, ';')) {
    // An entry is a goal and a range of levels, both ends included. With "5,2-9;8,10-20" a player
    // at level 12 gets 8.
    const std::vector<std::string> parts = engine::Split(entry, ',');
    const Vector2Int levels = DataTableUtils::ParseVector2Int(parts.back(), '-');
    if (levels.x <= level && level <= levels.y) return engine::Parse<int>(parts.front());
  }
  return task.Num;
}

}  // namespace game
