#include "game/home/Unfinished.h"

#include "game/dressup/choice/UnchosenTask.h"
#include "game/home/UIMainForm.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/ProcedureBase.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/chapter/ChapterChange.h"
#include "game/ui/FormQueue.h"

namespace game {
namespace {

// Returns whether the player left just before the next story. The tasks then still belong to the last chapter, but the
// character on the stage belongs to the new one.
bool IsStoryAhead() {
  return User().Model().status == SceneStatus::Story;
}

engine::Routine Finish(UIMainForm& page) {
  constexpr float kLookSeconds = 0.5f;
  co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
  if (IsStoryAhead()) {
    ChapterChange::ShowStory();
    co_return;
  }
  // An event may be showing a reward. A quick player may also have paid for another task, which shows its own look
  const auto isShowingReward = [] { return FormQueue::Instance().HasExclusiveFormOrReward(); };
  do {
    co_await engine::Until([=] { return !isShowingReward(); });
    co_await engine::Seconds(kLookSeconds);
  } while (isShowingReward());
  if (page.ArePanelsHidden()) co_return;
  if (!page.ShowUnchosenTask()) DressUpManager::Instance().CheckNeedSwitchTaskList(true);
}

}  // namespace

bool IsAnythingLeft() {
  return IsStoryAhead() || DressUpManager::Instance().CurrentTaskList().empty() || FindUnchosenTask();
}

void FinishWhatWasLeft() {
  auto* page = UIMainForm::Find();
  if (page && !ProcedureBase::Arrival().showsTaskGift) page->Start(Finish(*page));
}

}  // namespace game
