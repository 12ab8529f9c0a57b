#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/analytics/records/EventParts.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace engine {
class Sprite;
}

/// Reward texts such as "2,50;A2_03,1": ids with their counts.
namespace game::RewardHelper {

/// By the board's ids, with counts.
using Counts = std::vector<std::pair<std::string, int>>;

/// Entries that are no id with a count are left out and logged.
Counts ParseCounts(std::string_view text);
/// As reward with its type and those reasons; the text among them goes with gems only.
RewardDialogItemData MakeReward(const std::string& id, int count, const RewardDialogItemData& reasons = {});
RewardList ParseRewards(std::string_view text);
RewardList GetBranchStoryRewardData(std::string_view text);

/// None for an id without a picture.
const engine::Sprite* GetRewardSpriteIcon(const std::string& id);

/// Boxes that the player has outgrown are worth little: the last box becomes what he lacks for his next one, or goes.
Counts RepairedReward(Counts rewards);

/// As records tell them.
std::vector<TLog::Asset> GetTLogRewardInfo(const RewardList& rewards);

}  // namespace game::RewardHelper
