#include "game/tasks/shortage/WayToCounter.h"

#include "game/core/services/EventManager.h"
#include "game/guides/home/NewUserGuideUI.h"
#include "game/launch/ProcedureBase.h"
#include "game/launch/curtain/SceneTransition.h"

void game::GoToCounter() {
  constexpr float kBehindCurtain = 0.1f;
  SceneTransition& transition = SceneTransition::Instance();
  if (transition.IsLoading()) return;
  transition.PerformTransition(SceneKey::MergeGame, kBehindCurtain,
                               [](const std::string& scene) { ProcedureBase::SwitchScene(scene); });
  NewUserGuideUI::CloseGuide(NewUserGuideUI::ThreeMatchGame1);
  EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
}
