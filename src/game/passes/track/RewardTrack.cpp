/*
 * Collects rewards over the levels reached, and parses rewards from paired lists. Gather() walks
 * both sides of each level and leaves the choice to its predicate; Left() passes CanClaim(). The
 * text form of ParseRewards() only converts the counts and hands over to the other.
 */
#include "game/passes/track/RewardTrack.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {

RewardList RewardTrack::Gather(const std::function<bool(int, TrackSide)>& which) const {
  RewardList gathered;
  const auto add = [&](const Reward& reward) {
    const auto same = std::find_if(gathered.begin(), gathered.end(),
                                   [&](const auto& other) { return other.ConfigId == reward.ConfigId; });
    if (same == gathered.end()) return gathered.push_back(reward);
    // Only the id decides what is equal; the other fields stay those of the first reward found.
    same->Num += reward.Num;
  };
  for (int level = FirstLevel(); level <= GetReachedLevel(); ++level) {
    for (const TrackSide side : {TrackSide::Free, TrackSide::Paid}) {
      if (!which(level, side)) continue;
      for (const Reward& reward : Rewards(level, side)) add(reward);
    }
  }
  return gathered;
}

RewardList RewardTrack::Left() const {
  return Gather([this](int level, TrackSide side) { return CanClaim(level, side); });
}

RewardList ParseRewards(const std::string& ids, const std::string& counts, const Reward& reasons) {
  std::vector<int> numbers;
  // An unreadable count becomes 0 rather than being skipped, so later ids keep their own counts:
  // "3,2" with "x,50" yields 50 of item 2.
  for (const std::string& count : engine::Split(counts, ',')) numbers.push_back(engine::ParseOr(count, 0));
  return ParseRewards(ids, numbers, reasons);
}

RewardList ParseRewards(const std::string& ids, const std::vector<int>& counts, const Reward& reasons) {
  const std::vector<std::string> items = engine::Split(ids, ',');
  RewardList rewards;
  // Surplus entries of the longer list are ignored.
  for (size_t i = 0; i < std::min(items.size(), counts.size()); ++i) {
    if (counts[i] <= 0) continue;
    Reward reward = RewardHelper::MakeReward(std::string(engine::Trim(items[i])), counts[i], reasons);
    if (reward.RewardType == RewardType::Props && !ItemConfig::GetMergeItem(reward.ConfigId)) continue;
    rewards.push_back(std::move(reward));
  }
  return rewards;
}

}  // namespace game
