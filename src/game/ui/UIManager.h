#pragma once

#include <functional>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "game/player/ServerItemData.h"

namespace game {

/// What the form that shows rewards is opened with. It grants nothing.
struct PopRewardsData {
  std::string title, subtitle;
  std::vector<ServerItemData> rewards;
  std::function<void()> onClose;
};

/// Short ways to the forms that everybody needs.
namespace UIManager {

/// A line of text that goes by itself.
void Toast(std::string_view text);

/// Holds the player up. When the time is over `timeOutBlock` is called; not when it was closed before. Whoever asks
/// while others hold him up has a time of his own, and the last one lets him go.
void ShowLoading(float seconds = std::numeric_limits<float>::max(), std::function<void()> timeOutBlock = {});
void CloseLoading();
bool IsLoading();

void PopRewards(PopRewardsData data, bool isEnQueue = false, bool jumpTheQueue = false);

}  // namespace UIManager
}  // namespace game
