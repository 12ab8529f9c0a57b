#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// What the merge level that was just reached gives.
class LevelUpRewardDialog : public BaseDialog {
 public:
  /// Opens if such a reward waits, but never during a chapter's feast. False when there is nothing to show.
  static bool ShowWaiting();
};

}  // namespace game
