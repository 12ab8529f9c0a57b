#pragma once

#include <functional>

#include "engine/ui/controls/InputField.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// An address for word of the next chapter, against half an hour of free lives. Asked until the player leaves one.
class EmailGatherDialog : public BaseDialog {
  PARTS((engine::InputField, m_eamilInput))
  CLICKS(OnSubmitClick)

 public:
  /// `onClose` is called once the player has left an address and seen what it brings. False: he has done so before.
  static bool Ask(std::function<void()> onClose);

  void OnSubmitClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
