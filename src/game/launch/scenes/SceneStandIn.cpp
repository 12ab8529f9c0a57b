#include "game/launch/scenes/SceneStandIn.h"

#include "game/core/StandIn.h"
#include "game/launch/ProcedureBase.h"
#include "game/launch/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"

namespace game {

void SceneStandIn::OnCreated() {
  StandIn();
  UIExtension::AddClickListener(*ExitBtn, engine::On<&SceneStandIn::GoHome>(this));
}

void SceneStandIn::GoHome() {
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  transition.PerformTransition(SceneKey::DressUp, 0,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
}

}  // namespace game
