#include "game/guides/home/FirstTasks.h"

#include "game/chapter/line/StoryLineManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

using State = MergeUIMainForceGuideState;

State FirstTasks::Next() {
  constexpr size_t kGuidedTasks = 2;
  const size_t paid = User().Model().FinishTaskIDs.size();
  const bool knowsTheWay = ProxyManager::Get<UIGuideProxy>()->Model().MainForceGuideState == State::Complete;
  if (knowsTheWay || paid > kGuidedTasks || !StoryLineManager::Instance().IsFirstChapter()) return State::Complete;
  if (paid == kGuidedTasks) return State::MergeGame2;

  const DressUpManager& tasks = DressUpManager::Instance();
  const DressUpSectionModel* next = tasks.GetCurrentTaskModel();
  if (!next) return State::Null;
  if (tasks.CanPay(next->task->Id) != DressUpManager::Payment::Done) return State::MergeGame1;
  const bool isAtTasks = UIExtension::HasUIForm(UIFormType::TaskDialog);
  if (paid == 0) return isAtTasks ? State::TaskItem1 : State::Task1;
  return isAtTasks ? State::TaskItem2 : State::Task2;
}

void FirstTasks::Finish() {
  ProxyManager::Get<UIGuideProxy>()->SetMergeMainForceState(State::Complete);
}

}  // namespace game
