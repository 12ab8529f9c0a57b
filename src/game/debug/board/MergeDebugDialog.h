#pragma once

#include "engine/ui/controls/InputField.h"
#include "engine/ui/controls/Toggle.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The test counter, where testers create items, orders and whole boards. BoardActions defines what the buttons do.
class MergeDebugDialog : public UGuiForm {
  PARTS((engine::InputField, InputField), (engine::Toggle, AutoCloseToggle), (engine::Toggle, TgShowOrderDebugInfo),
        (engine::SceneObject, CreateAllBtn), (engine::SceneObject, CreateHint))

 public:
  bool ClosesAfterwards() const { return AutoCloseToggle->On(); }

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
};

}  // namespace game
