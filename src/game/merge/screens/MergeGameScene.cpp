#include "game/merge/screens/MergeGameScene.h"

#include "game/core/launch/ProcedureBase.h"
#include "game/core/launch/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/counters/StoreDoor.h"

namespace game {

void MergeGameScene::OnCreated() {
  BottomBar->SetBoard(*board_);
  ShopRedDot->SetActive(false);
  ExitRedPoint->SetActive(false);
  UIExtension::AddClickListener(*ShopBtn, [] { OpenStoreFrom(StoreDoor::Diamonds); });
  UIExtension::AddClickListener(*ExitBtn, engine::On<&MergeGameScene::GoHome>(this));
}

void MergeGameScene::GoHome() {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  transition.PerformTransition(SceneKey::DressUp, 0,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

}  // namespace game
