#include "game/guides/home/MergeUIMainForceGuide.h"

#include "engine/base/run/Clock.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/dressup/choice/UnchosenTask.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using State = MergeUIMainForceGuideState;

bool CanPay() {
  const DressUpManager& tasks = DressUpManager::Instance();
  const DressUpSectionModel* next = tasks.GetCurrentTaskModel();
  return next && tasks.CanPay(next->task->Id) == DressUpManager::Payment::Done;
}

// The saved step may be behind the player: older versions kept only the end, and a payment is saved before its coins
// have landed.
State CatchUp() {
  constexpr size_t kGuidedTasks = 2;
  const size_t paid = User().Model().FinishTaskIDs.size();
  if (paid == 0) return State::Task1;
  if (paid > kGuidedTasks || !StoryLineManager::Instance().IsFirstChapter()) return State::Complete;
  if (paid == kGuidedTasks) return State::MergeGame2;
  return CanPay() ? State::Task2 : State::MergeGame1;
}

State Repaired(State saved) {
  switch (saved) {
    case State::MergeGame1:
    case State::MergeGame2:
    case State::Complete:
      return saved;
    case State::Task2:
    case State::TaskItem2:
      return CanPay() ? State::Task2 : State::MergeGame1;
    case State::Null:
    case State::Task1:
    case State::TaskItem1:
      break;
  }
  return CatchUp();
}

bool IsAtTask(State state) {
  return state == State::TaskItem1 || state == State::TaskItem2;
}

}  // namespace

void MergeUIMainForceGuide::Init() {
  UIGuideProxy& guides = *ProxyManager::Get<UIGuideProxy>();
  guides.SetMergeMainForceState(Repaired(guides.Model().MainForceGuideState));
}

bool MergeUIMainForceGuide::IsNext(State state) const {
  return ProxyManager::Get<UIGuideProxy>()->Model().MainForceGuideState == state &&
         engine::Clock::Instance().RealTime() >= waitEnds_ && !FindUnchosenTask();
}

void MergeUIMainForceGuide::EndGuide() {
  constexpr double kBeforeTask = 0.399, kBeforeCounter = 0.5;
  UIGuideProxy& guides = *ProxyManager::Get<UIGuideProxy>();
  const State state = guides.Model().MainForceGuideState;
  const bool isPaid = UIExtension::HasUIForm(UIFormType::TaskDialog);
  if (state == State::Complete || (isPaid && !IsAtTask(state))) return;
  const State next = state == State::MergeGame1 ? State::TaskItem2 : static_cast<State>(static_cast<int>(state) + 1);
  guides.SetMergeMainForceState(next);
  const double wait = IsAtTask(next) ? kBeforeTask : next == State::MergeGame1 ? kBeforeCounter : 0;
  waitEnds_ = engine::Clock::Instance().RealTime() + wait;
}

}  // namespace game
