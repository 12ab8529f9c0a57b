#pragma once

#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

/// A small gift: a tap anywhere takes it.
class CommonRewardDialog : public RewardDialog {
 public:
  /// `source` stands in the records. An empty `itemID` is no thing for the board.
  static void ShowDialog(int diamondNum, int coinNum, const std::string& source, const std::string& itemID = "",
                         int itemNum = 0, std::function<void()> closeAction = {}, bool jumpTheQueue = false);
  static engine::Value Sample();
};

}  // namespace game
