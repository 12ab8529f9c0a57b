#include "game/passes/season/dialogs/GamePassDialog.h"

#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"

namespace game {

engine::Value GamePassDialog::Sample() {
  StartSampleSeason(kHarbourPass);
  return {};
}

void GamePassDialog::OnOpen(const engine::Value& userData) {
  PassScreen::OnOpen(userData);
  TLog::GamePassShow();
  TLog::ThinkingShowPageGamePass();
}

}  // namespace game
