#include "game/ui/counters/LevelCurrentCell.h"

#include "engine/anim/Motions.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

// Returns the entry of the level pass, or nullptr if there is none now.
const HomeEntry* Pass() {
  const HomeEntry* pass = HomeEntries::Find("LevelFrame");
  return pass && pass->shows() ? pass : nullptr;
}

}  // namespace

void LevelCurrentCell::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&LevelCurrentCell::ClickLevelPass>(this));
}

void LevelCurrentCell::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::LevelPassClaimed, engine::On<&LevelCurrentCell::OnClaimed>(this));
  Refresh();
}

void LevelCurrentCell::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::LevelPassClaimed,
                                               engine::On<&LevelCurrentCell::OnClaimed>(this));
}

void LevelCurrentCell::Refresh() {
  engine::Tweens::Kill(*LevelProcess);
  LevelText->SetText(engine::ToText(User().GetDisplayLevel()));
  LevelProcess->SetFill(User().GetMainUIExpProcess());
  ShowStar();
  const bool hasPass = Pass();
  auto& button = engine::RequirePart<engine::Button>(Object());
  button.SetInteractable(hasPass);
  button.SetShowsPress(hasPass);
}

void LevelCurrentCell::ShowStar() {
  const HomeEntry* pass = Pass();
  LevelStar->SetPicture(pass && pass->isReady() ? "star-pass" : "star-level");
}

void LevelCurrentCell::Highlight(int sortingOrder, int formId) {
  if (!ABTestHelper::Instance().UseLevelPassDialog()) return;
  BaseCurrentCell::Highlight(sortingOrder, formId);
  LevelStar->SetPicture("star-level");
}

void LevelCurrentCell::RemoveHightlight(bool isAutoClose) {
  BaseCurrentCell::RemoveHightlight(isAutoClose);
  ShowStar();
}

void LevelCurrentCell::FinishTaskUpdateProcess(std::function<void()> call) {
  const engine::Motions::Pace pace = engine::Motions::PaceOf("bar");
  const float goal = User().IsUpgradeLevel() ? 1 : User().GetMainUIExpProcess();
  engine::Tween(*LevelProcess).Fill(goal, pace.seconds).Ease(pace.ease).OnDone([this, call = std::move(call)] {
    Refresh();
    if (call) call();
  });
}

void LevelCurrentCell::ClickLevelPass() {
  if (const HomeEntry* pass = Pass()) pass->open();
}

}  // namespace game
