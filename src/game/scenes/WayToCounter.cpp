/*
 * Starts the curtained change to the counter's scene, then closes a guide and sends an event at
 * once, without waiting for the new scene.
 */
#include "game/scenes/WayToCounter.h"

#include "game/core/services/EventManager.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/dialogs/NewUserGuideUI.h"

void game::GoToCounter(SourceType why) {
  constexpr float kBehindCurtain = 0.1f;
  SceneTransition& transition = SceneTransition::Instance();
  // PerformTransition() queues a second request instead of refusing it, so without this check two
  // taps would change the scene twice.
  if (transition.IsLoading()) return;
  transition.PerformTransition(SceneKey::MergeGame, kBehindCurtain,
                               [why](const std::string& scene) { ProcedureBase::SwitchScene(scene, {.source = why}); });
  NewUserGuideUI::CloseGuide(NewUserGuideUI::ThreeMatchGame1);
  EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged);
}
