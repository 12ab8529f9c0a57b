#include "game/ui/counters/LevelCurrentCell.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "game/player/profile/UserProxy.h"

namespace game {

void LevelCurrentCell::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::MergeLevelChanged, engine::On<&LevelCurrentCell::OnChanged>(this));
  Refresh();
}

void LevelCurrentCell::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::MergeLevelChanged,
                                               engine::On<&LevelCurrentCell::OnChanged>(this));
}

void LevelCurrentCell::Refresh() {
  engine::Tweens::Kill(*LevelProcess);
  LevelText->SetText(engine::ToText(User().GetDisplayLevel()));
  LevelProcess->SetFill(User().GetMainUIExpProcess());
}

void LevelCurrentCell::FinishTaskUpdateProcess(std::function<void()> call) {
  const engine::Motions::Pace pace = engine::Motions::PaceOf("bar");
  const float goal = User().IsUpgradeLevel() ? 1 : User().GetMainUIExpProcess();
  engine::Tween(*LevelProcess).Fill(goal, pace.seconds).Ease(pace.ease).OnDone([this, call = std::move(call)] {
    Refresh();
    if (call) call();
  });
}

}  // namespace game
