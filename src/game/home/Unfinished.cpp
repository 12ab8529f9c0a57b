#include "game/home/Unfinished.h"

#include <algorithm>
#include <iterator>

#include "game/data/FindRow.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/special/SpecialTaskDialog.h"
#include "game/home/UIMainForm.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/chapter/ChapterChange.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Returns whether nothing is left to choose or do for this task.
bool IsSeen(const DRTaskList& task) {
  if (SpecialTaskDialog::IsFor(task)) return SpecialTaskDialog::WasDone(task);
  constexpr int kShownOnStage[] = {TaskTypeNormal, TaskTypeOneTime, TaskTypeRoomFinish, TaskTypeHangFinish};
  const bool isShown =
      std::find(std::begin(kShownOnStage), std::end(kShownOnStage), task.TaskType) != std::end(kShownOnStage);
  return !isShown || WholeLook::ShowsTask(User().Model().CurrentCharacter, task);
}

// Returns whether the player left just before the next story. The tasks then still belong to the last chapter, but the
// character on the stage belongs to the new one.
bool IsStoryAhead() {
  return User().Model().status == SceneStatus::Story;
}

// Rewards fly to the home page, which would make room for the character.
bool IsShowingReward() {
  return FormQueue::Instance().HasExclusiveForm() || UIExtension::HasUIForm(UIFormType::RewardDialog);
}

engine::Routine Finish(UIMainForm& page) {
  constexpr float kLookSeconds = 0.5f;
  co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
  if (IsStoryAhead()) {
    ChapterChange::ShowStory();
    co_return;
  }
  // An event may be showing a reward. A quick player may also have paid for another task, which shows its own look
  do {
    co_await engine::Until([] { return !IsShowingReward(); });
    co_await engine::Seconds(kLookSeconds);
  } while (IsShowingReward());
  if (page.ArePanelsHidden()) co_return;
  if (const auto task = FindUnchosenTask()) {
    page.RouteToSkinView(*task);
  } else {
    DressUpManager::Instance().CheckNeedSwitchTaskList(true);
  }
}

}  // namespace

std::optional<DressUpSectionModel> FindUnchosenTask() {
  if (IsStoryAhead()) return std::nullopt;
  const UserModel& user = User().Model();
  const int id = user.LastFinishTaskID;
  const bool isFinished =
      std::find(user.FinishTaskIDs.begin(), user.FinishTaskIDs.end(), id) != user.FinishTaskIDs.end();
  const bool isOfChapter = isFinished && DressUpManager::Instance().GetTaskOrderById(id) > 0;
  const DRTaskList* last = isOfChapter ? FindRow<DRTaskList>(id) : nullptr;
  if (!last || IsSeen(*last)) return std::nullopt;
  return DressUpManager::Instance().InChapter(*last);
}

bool IsAnythingLeft() {
  return IsStoryAhead() || DressUpManager::Instance().CurrentTaskList().empty() || FindUnchosenTask();
}

void FinishWhatWasLeft() {
  auto* page = UIMainForm::Find();
  if (page && !ProcedureBase::Arrival().showsTaskGift) page->Start(Finish(*page));
}

}  // namespace game
