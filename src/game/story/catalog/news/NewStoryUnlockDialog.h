#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Tells the player that the awaited story is out. Both buttons lead to its tasks.
class NewStoryUnlockDialog : public BaseDialog {
  CLICKS(OnClickUnlock, OnClickClose)

 public:
  /// Opens the dialog half a day after the player asked to be told, and again until they have answered.
  static void CheckShouldShow();

  void OnClickUnlock() { Continue(); }
  void OnClickClose() { Continue(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Continue();
};

}  // namespace game
