#include "game/events/board/PassingCounter.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Group.h"

namespace game {

void PassingCounter::OnCreated() {
  AmountCell::OnCreated();
  auto& group = Object().GetOrAdd<engine::Group>();
  group.SetAlpha(0);
  group.SetCatchesPointer(false);
  Object()
      .GetComponentInChildren<LandingPlace>(engine::SceneObject::Hidden::Include)
      ->Expecting.Add(engine::On<&PassingCounter::OnExpecting>(this));
}

bool PassingCounter::IsShown() const {
  return isExpecting_ || Object().Get<engine::Group>()->Alpha() > 0;
}

void PassingCounter::OnExpecting(bool expecting) {
  constexpr float kFadeInSeconds = 0.15f, kStaySeconds = 0.7f, kFadeOutSeconds = 0.3f;
  isExpecting_ = expecting;
  auto& group = *Object().Get<engine::Group>();
  engine::Tweens::Kill(group);
  engine::Tween(group)
      .Alpha(expecting ? 1 : 0, expecting ? kFadeInSeconds : kFadeOutSeconds)
      .Delay(expecting ? 0 : kStaySeconds);
}

}  // namespace game
