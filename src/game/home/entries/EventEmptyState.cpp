#include "game/home/entries/EventEmptyState.h"

#include "engine/base/run/Random.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"

namespace game {

void EventEmptyState::ShowWelcomeState() {
  const int level = ABTestHelper::Instance().HideCollectActivity() ? 26 : 8;
  gift->SetActive(true);
  man->SetActive(false);
  woman->SetActive(false);
  txtTitle->SetText(LocalText("20087"));
  txtSubTitle->SetText(LocalText("20088", level));
  txtDesc->SetText(LocalText("20089", level));
}

void EventEmptyState::ShowEventOnWayState() {
  const bool isWoman = engine::Random::Instance().Range(0, 2) == 1;
  gift->SetActive(false);
  man->SetActive(!isWoman);
  woman->SetActive(isWoman);
  txtTitle->SetText(LocalText("20090"));
  txtSubTitle->SetText(LocalText("20091"));
  txtDesc->SetText(LocalText("20092"));
}

}  // namespace game
