#include "game/passes/track/RewardTrack.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {

RewardList TrackRewards(const std::string& ids, const std::string& counts, const RewardDialogItemData& reasons) {
  const std::vector<std::string> things = engine::Split(ids, ','), numbers = engine::Split(counts, ',');
  RewardList rewards;
  for (size_t i = 0; i < std::min(things.size(), numbers.size()); ++i) {
    const auto count = engine::TryParse<int>(numbers[i]);
    if (!count) continue;
    RewardDialogItemData reward = RewardHelper::MakeReward(std::string(engine::Trim(things[i])), *count, reasons);
    if (reward.RewardType == RewardType::Props && !ItemConfig::Get(reward.ConfigId)) continue;
    rewards.push_back(std::move(reward));
  }
  return rewards;
}

}  // namespace game
