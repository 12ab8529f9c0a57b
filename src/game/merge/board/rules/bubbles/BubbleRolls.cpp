#include "game/merge/board/rules/bubbles/BubbleRolls.h"

#include <unordered_map>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/base/run/Random.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/bubbles/BubbleLog.h"

namespace game {
namespace {

using Configs = std::vector<MergeBubbleConfig>;

// Parses a table cell once. If it can't be read, logs an error and returns an empty list.
const Configs& Parsed(const DRMergeItem& item, const std::string& cell) {
  static engine::PerRun<std::unordered_map<std::string, Configs>> cells;
  const auto [found, isNew] = cells->try_emplace(cell);
  if (isNew && !cell.empty()) engine::FromJson(cell, found->second, "the bubbles of " + item.ConfigId);
  return found->second;
}

MergeBubbleConfig MakeBubble(const DRMergeItem& item, float chance, bool isMustBubble) {
  constexpr int kUsualSeconds = 30;
  MergeBubbleConfig bubble;
  bubble.id = item.ConfigId;
  bubble.cd = item.BubbleCD < 1 ? kUsualSeconds : item.BubbleCD;
  bubble.rate = chance;
  bubble.type = isMustBubble ? MergeBubbleConfig::BubbleType::Must : MergeBubbleConfig::BubbleType::Default;
  bubble.IPUExpGroup = ABTestHelper::Instance().GetBubbleIPUExpGroup();
  return bubble;
}

float Roll() {
  return engine::Random::Instance().GetFloat();
}

std::optional<MergeBubbleConfig> RollCoinBubble(const Configs& bubbles) {
  if (bubbles.empty() || !ABTestHelper::Instance().IsBubbleExp()) return std::nullopt;
  for (const MergeBubbleConfig& bubble : bubbles) {
    const float roll = Roll();
    if (roll >= bubble.rate) continue;
    LogMustBubbleDebug("产生的随机数{0}【符合】要求,【出】coin", roll);
    MergeBubbleConfig won = bubble;
    won.type = MergeBubbleConfig::BubbleType::Default;
    return won;
  }
  LogMustBubbleDebug("产生的随机数【不符合】要求,【不出】coin");
  return std::nullopt;
}

}  // namespace

std::optional<MergeBubbleConfig> BubbleRolls::GetBubble(const DRMergeItem& item, float chance, bool isMustBubble) {
  const float roll = Roll();
  if (roll <= chance) {
    BubbleLogData& log = BubbleLog::Instance().Data;
    log.BaseRatio = log.LastRatio = chance;
    BubbleLog::Instance().Refreshed();
    LogMustBubbleDebug("产生的随机数{0}【符合】要求<={1},【出】气泡了", roll, chance);
    return MakeBubble(item, chance, isMustBubble);
  }
  LogMustBubbleDebug("产生的随机数{0}【不符合】要求<={1},接着检查coin", roll, chance);
  std::optional<MergeBubbleConfig> bubble = RollCoinBubble(Parsed(item, item.BubbleCoin));
  if (!bubble) LogMustBubbleDebug("产生的随机数{0}【不符合】要求,【不出】气泡", chance);
  return bubble;
}

std::optional<MergeBubbleConfig> BubbleRolls::GetBubbleReward(const DRMergeItem& item) {
  const float roll = Roll();
  float sum = 0;
  for (const MergeBubbleConfig& reward : Parsed(item, item.BubbleReward)) {
    sum += reward.rate;
    if (roll < sum) return reward;
  }
  return std::nullopt;
}

float BubbleRolls::GetBubbleRate(std::string_view configId, WhichRatio ratio) {
  const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
  return item && ratio != WhichRatio::P0 ? item->GetBubbleRateP(static_cast<int>(ratio)) : 0;
}

}  // namespace game
