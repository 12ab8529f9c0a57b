#include "game/core/launch/scenes/SceneProcedures.h"

#include "engine/input/Input.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/launch/Steps.h"
#include "game/core/launch/scenes/ProcedureChangeScene.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/days/DailyManager.h"
#include "game/player/days/OfflineProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using framework::StateMachine;

constexpr Step kAtHome[] = {
    {"DressUpHelper::SpawnCharacter"},
    {"NotificationManager::OnLandPage"},
    {"ChristLuckySpinDialog::WhenEntryHome"},
    {"ABTestHelper::InitLaunchExp", [] { ABTestHelper::Instance().InitLaunchExp(); }},
    {"CameraManager::ChangeViewPortType"},
    {"DailyManager::EnterFashion", [] { DailyManager::Instance().EnterFashion(); }},
};
constexpr Step kAtTheCounter[] = {
    {"FloatGiftManager::Init"},
    {"DailyManager::EnterMergeGame", [] { DailyManager::Instance().EnterMergeGame(); }},
    {"DoubleEnergyManager::OnEnterMergeGameScene"},
};
constexpr Step kAwayFromTheCounter[] = {
    {"FloatGiftManager::UnInit"},
    {"DoubleEnergyManager::OnLeaveMergeGameScene"},
};
constexpr Step kWithTaskGift[] = {{"ChapterFinishRewardDialog::Open"}};

}  // namespace

void CloseHomePages() {
  UIExtension::CloseUIForm(UIFormType::UIMainForm);
  UIExtension::CloseUIForm(UIFormType::UIDressMainForm);
}

void ProcedureDressUpScene::OnEnter(StateMachine&) {
  EventManager::Instance().AddEventListener(EventId::FormOpened,
                                            engine::On<&ProcedureDressUpScene::OnFormOpened>(this));
  UIExtension::OpenUIForm(UIFormType::UIDressMainForm, {}, true);
  RunSteps(kAtHome);
}

void ProcedureDressUpScene::OnLeave(StateMachine& machine, bool isShutdown) {
  EventManager::Instance().RemoveEventListener(EventId::FormOpened,
                                               engine::On<&ProcedureDressUpScene::OnFormOpened>(this));
  ProcedureBase::OnLeave(machine, isShutdown);
}

void ProcedureDressUpScene::OnFormOpened(engine::Args& args) {
  if (args.Get<int>(0) != UIFormType::UIDressMainForm) return;
  UIExtension::OpenUIForm(UIFormType::UIMainForm, {}, true);
  if (Machine().Get<ProcedureChangeScene>()->Change().showsTaskGift) RunSteps(kWithTaskGift);
}

void ProcedureMergeScene::OnEnter(StateMachine&) {
  CloseHomePages();
  ProxyManager::Get<OfflineProxy>()->SetEnterMergeTime(TimeUtils::GetTimeStampSeconds());
  idleSeconds_ = 0;
  constexpr int kSecond = 1000, kEndless = 0;
  counting_ = CDManager::Instance().AddCDer(kEndless, engine::On<&ProcedureMergeScene::CountIdle>(this), kSecond);
  RunSteps(kAtTheCounter);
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
  TLog::TimeDuration(kMergeScene,
                     TimeUtils::GetTimeStampSeconds() - ProxyManager::Get<OfflineProxy>()->Model().EnterMergeTime);
  CDManager::Instance().RemoveCDer(*counting_);
  RunSteps(kAwayFromTheCounter);
}

void ProcedureCandyScene::OnEnter(StateMachine&) {
  CloseHomePages();
}

void ProcedureChapterFinishScene::OnEnter(StateMachine&) {
  CloseHomePages();
}

}  // namespace game
