#pragma once

#include <functional>

#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

namespace game {

struct NewVersionDialogData {
  std::function<void()> OnClickStartBtn;  ///< optional
};

/// Says that the store has a newer version. Shown at most once a day, never on the first day, and not on the two days
/// after the player has declined.
class NewVersionDialog : public BaseDialog {
  CLICKS(OnClickStart, OnClickCloseBtn)

 public:
  /// Set it to hear when the player updates.
  NewVersionDialogData data;

  /// Calls `completion` once: when the dialog closes, or at once if it isn't shown.
  static void CheckUpdate(std::function<void()> completion);

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 private:
  void OnClickStart();
  void OnClickCloseBtn();
};

}  // namespace game
