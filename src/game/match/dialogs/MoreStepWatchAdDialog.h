#pragma once

#include "game/match/dialogs/LevelDialogs.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The last move is gone: some more for a film?
class MoreStepWatchAdDialog : public PauseGameBaseDialog {
  CLICKS(OnDismiss, OnGet)

 public:
  void OnDismiss() { Answer(&MoreStepWatchAdDialogData::DismissAction); }
  void OnGet() { Answer(&MoreStepWatchAdDialogData::GetAction); }

 private:
  void Answer(std::function<void()> MoreStepWatchAdDialogData::*answer) {
    if (!FirstClaim()) return;
    const auto data = UserData().Object<MoreStepWatchAdDialogData>();
    Close();
    if (data && (*data).*answer) ((*data).*answer)();
  }
};

}  // namespace game
