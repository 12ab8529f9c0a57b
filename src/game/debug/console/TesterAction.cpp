#include "game/debug/console/TesterAction.h"

#include "engine/base/text/Numbers.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/debug/bot/BoardInput.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIManager.h"

namespace game {

int TesterInput::Number() const {
  return engine::ParseOr(Text(), 0);
}

bool HasPlayer() {
  const bool has = ProxyManager::Instance().HasLoaded();
  if (!has) UIManager::Toast("There is no player yet");
  return has;
}

void BindTesterActions(UGuiForm& screen, engine::InputField& field, std::span<const TesterAction> actions) {
  for (const TesterAction& action : actions) {
    auto& button = engine::RequirePart<engine::Button>(screen.Object(), std::string(action.name) + "Btn");
    UIExtension::AddClickListener(button, [&screen, &field, &action] {
      if (action.needs != TesterAction::Needs::Nothing && !HasPlayer()) return;
      if (action.needs == TesterAction::Needs::Counter && !BoardInput::Screen()) return;
      action.act({screen, field});
    });
  }
}

}  // namespace game
