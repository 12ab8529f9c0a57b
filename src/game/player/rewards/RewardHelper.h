#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "game/analytics/records/EventParts.h"
#include "game/player/rewards/Reward.h"

namespace engine {
class Sprite;
}

/// Reads reward texts such as "2,50;A2_03,1": ids with their numbers.
namespace game::RewardHelper {

/// Item ids with their numbers.
using Counts = std::vector<std::pair<std::string, int>>;

/// Skips and logs entries that are not an id with a number.
Counts ParseCounts(std::string_view text);
/// Creates a reward, with its type and the given reasons. Only diamonds keep the text `exParam`.
Reward MakeReward(const std::string& id, int count, const Reward& reasons = {});
RewardList ParseRewards(std::string_view text);
RewardList GetBranchStoryRewardData(std::string_view text);

/// Returns nullptr if there is no picture for the id.
const engine::Sprite* GetRewardSpriteIcon(const std::string& id);
/// Like that, but larger amounts of energy, coins or diamonds have richer pictures.
const engine::Sprite* GetRewardSpriteIcon(const std::string& id, int amount);

/// Adjusts the last box among the rewards. Removes it if the player has outgrown it; otherwise adds the boxes that they
/// lack to merge it into the next level.
Counts RepairedReward(Counts rewards);

/// Converts rewards for analytics.
std::vector<TLog::Asset> GetTLogRewardInfo(const RewardList& rewards);

}  // namespace game::RewardHelper
