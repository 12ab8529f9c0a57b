#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// The story that the player wanted to hear of is there. Both ways out lead to its tasks.
class NewStoryUnlockDialog : public BaseDialog {
  CLICKS(OnClickUnlock, OnClickClose)

 public:
  /// Half a day after he asked, until he has answered.
  static void CheckShouldShow();

  void OnClickUnlock() { GoOn(); }
  void OnClickClose() { GoOn(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void GoOn();
};

}  // namespace game
