// The tasks that the player saves for. DressUpManager knows the open tasks of the chapter, pays for a task in a single
// step and opens the next section. ChapterChange leads from the last task to the next story, with a celebration and a
// reward on the way. Dialogs only show what is already paid, so the game may be closed at any moment; FinishWhatWasLeft
// catches up at the next start. Only the rewards of a new level have to be claimed, and are offered until then.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/analytics/records/Facts.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/Moments.h"
#include "game/dressup/finish/ChapterFinishRewardDialogExp.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/chapter/ChapterChange.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/tasks/dialog/TaskFeedback.h"
#include "game/tasks/dialog/ToBeContinueDialog.h"
#include "game/tasks/rewards/ChapterFinishRewardDialog.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"
#include "game/tasks/shortage/IAPTaskUnlockDialogExp3.h"
#include "game/tasks/shortage/NotEnoughCoinDialog.h"
#include "game/tasks/shortage/NotEnoughItemDialog.h"

namespace game {
namespace {

// Returns the open tasks, without the placeholder for chapters that are not written yet.
std::vector<const DRTaskList*> OpenTasks() {
  std::vector<const DRTaskList*> tasks;
  if (DressUpManager::Instance().AwaitsNextChapter()) return tasks;
  for (const DressUpSectionModel& model : DressUpManager::Instance().CurrentTaskList()) tasks.push_back(model.task);
  return tasks;
}

void ProvideFacts() {
  Facts& facts = Facts::Instance();
  facts.Provide("task_id", [] {
    const DressUpSectionModel* open = DressUpManager::Instance().GetCurrentTaskModel();
    return open ? open->task->Id : -1;
  });
  facts.Provide("task_coin_cost", [] {
    const DRTaskList* next = DressUpManager::Instance().GetNextTask();
    return next ? TaskTerms::GetUnlockCost(*next) : 0;
  });
  constexpr std::pair<const char*, const char*> kTools[] = {
      {"plot_item_a", "L2_04"}, {"plot_item_b", "L3_04"}, {"plot_item_c", "L4_04"}};
  for (const auto& [fact, tool] : kTools) {
    facts.Provide(fact, [tool = tool] { return MergeStorageManager::Instance().GetSpecialStorageCount(tool); });
  }
}

}  // namespace

void Rooms::Tasks() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<TaskDialog>();
  forms.Add<TaskFeedback>();
  forms.Add<ToBeContinueDialog>();
  forms.Add<NotEnoughCoinDialog>();
  forms.Add<NotEnoughItemDialog>();
  forms.Add<IAPTaskUnlockDialogExp3>();
  forms.Add<ChapterFinishRewardDialog>();
  forms.Add<ChapterFinishRewardDialogExp>();
  forms.Add<LevelUpRewardDialog>();
  BoardHooks::Instance().CurrentTasks = OpenTasks;
  BoardHooks::Instance().NextTask = [] { return DressUpManager::Instance().GetNextTask(); };
  DressUpManager::Instance().ChapterDone.Add(ChapterChange::Leave);
  DressUpManager::Instance().ProfileReplaced.Add(ChapterChange::ResumeAfterLogin);
  ProvideFacts();

  Moments& moments = Moments::Instance();
  moments.Register("DressUpManager::Init", [] { DressUpManager::Instance().Init(); });
  moments.Register("ChapterFinishRewardDialog::Open",
                   [] { ChapterFinishRewardDialog::Open(User().Model().ChapterID); });
  moments.Register("DressUpManager::SwitchChapterOrTaskGroup", [] {
    DressUpManager::Instance().SwitchChapterOrTaskGroup(true, StoryLineManager::Instance().IsLastChapter());
  });
}

}  // namespace game
