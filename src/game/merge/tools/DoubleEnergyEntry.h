#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"

namespace game {

/// The button beside the energy that opens DoubleEnergyDialog. It is grey while double energy is off.
class DoubleEnergyEntry : public engine::Component {
  PARTS((engine::Button, btnEnter_))

 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame(float seconds) override;

 private:
  void CheckStatus();
  void OnChanged(engine::Args&) { CheckStatus(); }
  void OnEnterBtnClicked();
};

}  // namespace game
