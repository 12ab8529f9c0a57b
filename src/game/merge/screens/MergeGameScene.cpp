#include "game/merge/screens/MergeGameScene.h"

#include "engine/store/Preferences.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/analytics/records/Snapshot.h"
#include "game/core/GameEntry.h"
#include "game/core/StandIn.h"
#include "game/launch/ProcedureBase.h"
#include "game/launch/curtain/SceneTransition.h"
#include "game/launch/scenes/SceneProcedures.h"
#include "game/player/days/UserManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void MergeGameScene::OnCreated() {
  // Nobody stands in line yet
  AwningLow->SetActive(true);
  board_->LevelStar = LevelStar.Get();
  board_->Drawer = StorageButton.Get();
  BottomBar->SetBoard(*board_);
  ExitRedPoint->SetActive(false);
  UIExtension::AddClickListener(*ExitBtn, GoHome);
}

bool MergeGameScene::IsOpen() {
  return GameEntry::Procedure().Current<ProcedureMergeScene>() != nullptr;
}

void MergeGameScene::OpenPack(int) {
  StandIn();
}

void MergeGameScene::GoHome() {
  constexpr float kBehindCurtain = 0.1f;
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  UserManager::Instance().SetIsBackFormMerge(true);
  engine::Preferences::Instance().SetInt("merge_guide_finished_ExitMergeGuide", 1);
  SnapShotManager::Instance().UploadSnapShot();
  transition.PerformTransition(SceneKey::DressUp, kBehindCurtain,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

}  // namespace game
