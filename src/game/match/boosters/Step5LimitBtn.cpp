#include "game/match/boosters/Step5LimitBtn.h"

#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

int64_t SecondsLeft() {
  return BoosterHelper::GetTimelimitBoardBooster(CandyBoosterType::Step5);
}

}  // namespace

void Step5LimitBtn::OnCreated() {
  constexpr int kExplanation = 300915;
  m_limitStep5Text->SetFormat(Countdown::AsClock);
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                [] { UIManager::Toast(LocalText(kExplanation)); });
}

void Step5LimitBtn::Refresh() {
  if (SecondsLeft() == 0) return Hide();
  Object().SetActive(true);
  m_limitStep5Text->Follow(SecondsLeft, [this] { Hide(); });
}

void Step5LimitBtn::Hide() {
  Object().SetActive(false);
  if (OnCountDownCallBack) OnCountDownCallBack(false);
}

}  // namespace game
