#pragma once

#include "game/passes/season/dialogs/PassScreen.h"

namespace game {

/// The page of the first pass, without tabs.
class GamePassDialog : public PassScreen {
 public:
  GamePassDialog() : PassScreen(kHarbourPass) {}
  static engine::Value Sample();
  void OnOpen(const engine::Value& userData) override;
};

}  // namespace game
