#pragma once

#include "game/passes/season/dialogs/PassScreen.h"

namespace game {

/// The first pass, on one page.
class GamePassDialog : public PassScreen {
 public:
  GamePassDialog() : PassScreen(kHarbourPass) {}
  static engine::Value Sample();
  void OnOpen(const engine::Value& userData) override;
};

}  // namespace game
