#include "game/merge/board/rules/TaskCost.h"

#include <algorithm>
#include <vector>

#include "engine/base/text/Text.h"
#include "game/data/DataTableABExtension.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

bool HasToolsFor(const DRTaskList& task) {
  if (task.OtherCost.empty() || task.OtherCost == "null") return true;
  return MergeStorageManager::Instance().IsEnoughStorageItems(engine::Split(task.OtherCost, ','),
                                                              engine::Split(task.OtherCostNum, ','));
}

}  // namespace

bool MergeGameUtility::CanPayTask() {
  const int coins = User().Model().CoinCount;
  const std::vector<const DRTaskList*> tasks = BoardNeighbours::Instance().CurrentTasks();
  return std::any_of(tasks.begin(), tasks.end(), [coins](const DRTaskList* task) {
    return DRTaskListExtension::GetUnlockCost(*task) <= coins && HasToolsFor(*task);
  });
}

}  // namespace game
