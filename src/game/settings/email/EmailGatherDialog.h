#pragma once

#include <functional>

#include "engine/ui/controls/InputField.h"
#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Offers half an hour of free lives for an e-mail address, to which news of the next chapter goes. The player is asked
/// until they leave one.
class EmailGatherDialog : public BaseDialog {
  PARTS((engine::InputField, m_eamilInput))
  CLICKS(OnSubmitClick)

 public:
  /// Opens the dialog. `onClose` is called once the player has left an address and seen the reward. Returns false if
  /// they have left an address before.
  static bool Ask(std::function<void()> onClose);

  void OnSubmitClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
