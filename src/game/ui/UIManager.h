#pragma once

#include <functional>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "game/player/ServerItemData.h"

namespace game {

/// Data for PopRewards(). The dialog only shows the rewards; it doesn't grant them.
struct PopRewardsData {
  std::string title, subtitle;
  std::vector<ServerItemData> rewards;
  std::function<void()> onClose;
};

/// Shortcuts to the forms that every room needs.
namespace UIManager {

/// Shows a short message that disappears by itself.
void Toast(std::string_view text);

/// Blocks the screen with a loading indicator. Calls `timeOutBlock` after that time, unless the indicator was closed
/// before. Overlapping calls have separate times, and the last one unblocks the screen.
void ShowLoading(float seconds = std::numeric_limits<float>::max(), std::function<void()> timeOutBlock = {});
void CloseLoading();
bool IsLoading();

void PopRewards(PopRewardsData data, bool isEnQueue = false, bool jumpTheQueue = false);

}  // namespace UIManager
}  // namespace game
