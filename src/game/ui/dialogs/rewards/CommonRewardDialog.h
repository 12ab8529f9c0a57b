#pragma once

#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

/// Shows a small gift. A tap anywhere collects it.
class CommonRewardDialog : public RewardDialog {
 public:
  /// `source` is for analytics. Without an `itemID`, there is no item for the board.
  static void ShowDialog(int diamondNum, int coinNum, const std::string& source, const std::string& itemID = "",
                         int itemNum = 0, std::function<void()> closeAction = {}, bool jumpTheQueue = false);
  static engine::Value Sample();
};

}  // namespace game
