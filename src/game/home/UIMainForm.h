#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/counters/Counters.h"

namespace game {

/// The home page.
class UIMainForm : public UGuiForm {
  PARTS((Counters, counters_), (LiveCurrentCell, LiveCurrentCell_), (ShopCurrentCell, ShopCurrentCell_),
        (engine::Button, ThreeMatchBtn))

 public:
  void OnInit(const engine::Value& userData) override;

 private:
  void GoToCounter();
};

}  // namespace game
