#include "game/scenes/SceneProcedures.h"

#include "engine/input/Input.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/GameEntry.h"
#include "game/core/Moments.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/orders/daily/DailyChallenge.h"
#include "game/player/days/OfflineProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using framework::StateMachine;

}  // namespace

bool IsAtHome() {
  return GameEntry::Procedure().Current<ProcedureDressUpScene>() != nullptr;
}

void ProcedureDressUpScene::OnEnter(StateMachine&) {
  EventManager::Instance().AddEventListener(EventId::FormOpened,
                                            engine::On<&ProcedureDressUpScene::OnFormOpened>(this));
  UIExtension::OpenUIForm(UIFormType::UIDressMainForm, {}, true);
  Moments::Instance().Run(Moment::HomeEntered);
}

void ProcedureDressUpScene::OnLeave(StateMachine& machine, bool isShutdown) {
  EventManager::Instance().RemoveEventListener(EventId::FormOpened,
                                               engine::On<&ProcedureDressUpScene::OnFormOpened>(this));
  ProcedureBase::OnLeave(machine, isShutdown);
  if (!isShutdown) Moments::Instance().Run(Moment::HomeLeft);
}

void ProcedureDressUpScene::OnFormOpened(engine::Args& args) {
  if (args.Get<int>(0) != UIFormType::UIDressMainForm) return;
  UIExtension::OpenUIForm(UIFormType::UIMainForm, {}, true);
  if (Arrival().showsTaskGift) Moments::Instance().Run(Moment::HomeWithTaskGift);
  if (Arrival().showsChapters) Moments::Instance().Run(Moment::HomeWithChapters);
  if (Arrival().from == SceneKey::BranchStory) Moments::Instance().Run(Moment::HomeWithSideStories);
}

void ProcedureMergeScene::OnEnter(StateMachine&) {
  ProxyManager::Get<OfflineProxy>()->SetEnterMergeTime(TimeUtils::GetTimeStampSeconds());
  idleSeconds_ = 0;
  constexpr int kSecond = 1000, kEndless = 0;
  counting_ = CDManager::Instance().AddCDer(kEndless, engine::On<&ProcedureMergeScene::CountIdle>(this), kSecond);
  Moments::Instance().Run(Moment::CounterEntered);
}

void ProcedureMergeScene::OnMergeGameStart() {
  if (!CheckOpenDailyChallenge()) Moments::Instance().Run(Moment::CounterUncovered);
}

bool ProcedureMergeScene::CheckOpenDailyChallenge() {
  if (Arrival().source != SourceType::ToolBoxTip3 || !DailyChallenge::IsShowDailyChallenge()) return false;
  UIExtension::OpenUIForm(UIFormType::OrderDailyChallenge, {}, true);
  return true;
}

void ProcedureMergeScene::CountIdle(int64_t) {
  Idle(++idleSeconds_);
}

void ProcedureMergeScene::OnUpdate(StateMachine&, float, float) {
  if (!engine::Input::Instance().Down()) return;
  idleSeconds_ = 0;
  Touched();
}

void ProcedureMergeScene::OnLeave(StateMachine& machine, bool isShutdown) {
  ProcedureBase::OnLeave(machine, isShutdown);
  if (isShutdown) return;
  constexpr int kMergeScene = 0;
  TLog::TimeDuration(kMergeScene, TimeUtils::SecondsSince(ProxyManager::Get<OfflineProxy>()->Model().EnterMergeTime));
  CDManager::Instance().RemoveCDer(*counting_);
  Moments::Instance().Run(Moment::CounterLeft);
}

}  // namespace game
