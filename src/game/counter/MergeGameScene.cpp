/*
 * Sets up the counter by handing the board, the finger and the bar to the parts that work with
 * them, and leads from there to the dress-up scene. Creation wires the parts; enabling and
 * disabling add and remove the same two handlers, so that requests from AtCounter reach the scene
 * while it is enabled. The exit button and both requests end in Leave and differ only in the
 * SceneChange they bring.
 */
#include "game/counter/MergeGameScene.h"

#include "game/ads/balloon/FloatGiftManager.h"
#include "game/analytics/records/Snapshot.h"
#include "game/core/testing/TestConfig.h"
#include "game/guides/MergeGuideManager.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/bubbles/BubblePause.h"
#include "game/merge/screens/IdleHint.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/bar/MergeGameTimer.h"
#include "game/orders/rules/MergeOrderRules.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {

void MergeGameScene::OnCreated() {
  Orders().OrderRules().OnEnterLevel();  // before the first guests come
  Board_->ResetMergeGame(MainBoard::Instance());
  Board_->LevelStar = LevelStar.Get();
  Board_->Drawer = StorageButton.Get();
  MergeOrderUI_->SetBoard(*Board_);
  MergeOrderUI_->SetFinger(*GuideFinger);
  BottomBar->SetBoard(*Board_);
  BottomBar->SetFinger(*GuideFinger);
  Object().Add<BubblePause>();
  Object().Add<IdleHint>(*Board_, GuideFinger.Get());
  Object().Add<MergeGuideManager>().Begin(*Board_, *BottomBar);
  Object().Add<MergeGameTimer>();
  UIExtension::AddClickListener(*ExitBtn, engine::On<&MergeGameScene::GoHome>(this));
  FloatGiftUI_->SetWay(MergeOrderUI_->Row(), BottomBar->Object());
  FloatGiftManager::Instance().SetScreen(*FloatGiftUI_);
  // The button is hidden without debug mode, but its listener is added either way.
  MergeDebugButton->Object().SetActive(TestConfig::IsEnableDebug());
  UIExtension::AddClickListener(*MergeDebugButton, [] { UIExtension::OpenUIForm(UIFormType::MergeDebugDialog); });
}

void MergeGameScene::OnEnabled() {
  AtCounter::Instance().GoHome.Add(engine::On<&MergeGameScene::GoHome>(this));
  AtCounter::Instance().GoToTasks.Add(engine::On<&MergeGameScene::GoToTasks>(this));
}

void MergeGameScene::OnDisabled() {
  AtCounter::Instance().GoHome.Remove(engine::On<&MergeGameScene::GoHome>(this));
  AtCounter::Instance().GoToTasks.Remove(engine::On<&MergeGameScene::GoToTasks>(this));
}

void MergeGameScene::Leave(const SceneChange& change) {
  constexpr float kBehindCurtain = 0.1f;
  SceneTransition& transition = SceneTransition::Instance();
  // While a transition is loading, a further request ends here, before the guide flag, the upload
  // and a second switch.
  if (transition.IsLoading()) return;
  GuideFlags::SetGuideIsFinished("ExitMergeGuide");  // a player who finds the way out needs no guide to it
  SnapShotManager::Instance().UploadSnapShot();
  // The change is captured by value, because the callback may run after Leave has returned and the
  // reference is gone.
  transition.PerformTransition(SceneKey::DressUp, kBehindCurtain,
                               [change](const std::string& scene) { ProcedureBase::SwitchScene(scene, change); });
}

}  // namespace game
