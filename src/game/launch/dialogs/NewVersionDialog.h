#pragma once

#include <functional>

#include "engine/ui/layout/Binding.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The store has a newer version. Shown once a day at most, never on the first one, and not within three days after the
/// player has waved it away.
class NewVersionDialog : public BaseDialog {
  CLICKS(OnClickStart, WaveAway)

 public:
  /// `completion` is called once: when the dialog has gone, or at once when it does not come.
  static void CheckUpdate(std::function<void()> completion);

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 private:
  void OnClickStart();
  void WaveAway();
};

}  // namespace game
