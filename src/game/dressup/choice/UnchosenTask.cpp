#include "game/dressup/choice/UnchosenTask.h"

#include "engine/base/values/Contains.h"
#include "game/data/FindRow.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/special/SpecialTaskDialog.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"

namespace game {
namespace {

// Returns whether nothing is left to choose or do for this task.
bool IsSeen(const DRTaskList& task) {
  if (SpecialTaskDialog::IsFor(task)) return SpecialTaskDialog::WasDone(task);
  constexpr int kShownOnStage[] = {TaskTypeNormal, TaskTypeOneTime, TaskTypeRoomFinish, TaskTypeHangFinish};
  const bool isShown = engine::Contains(kShownOnStage, task.TaskType);
  return !isShown || WholeLook::ShowsTask(User().Model().CurrentCharacter, task);
}

}  // namespace

// Just before the next story, the tasks still belong to the last chapter, but the character on the stage to the new one
std::optional<DressUpSectionModel> FindUnchosenTask() {
  const UserModel& user = User().Model();
  if (user.status == SceneStatus::Story) return std::nullopt;
  const int id = user.LastFinishTaskID;
  const bool isFinished = engine::Contains(user.FinishTaskIDs, id);
  const bool isOfChapter = isFinished && DressUpManager::Instance().GetTaskOrderById(id) > 0;
  const DRTaskList* last = isOfChapter ? FindRow<DRTaskList>(id) : nullptr;
  if (!last || IsSeen(*last)) return std::nullopt;
  return DressUpManager::Instance().InChapter(*last);
}

}  // namespace game
