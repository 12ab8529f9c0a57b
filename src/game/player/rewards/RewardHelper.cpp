/*
 * Turns reward texts into typed rewards, finds their pictures and converts them for analytics.
 * Texts pass through ParseCounts, and MakeReward then decides between a currency and an item of
 * the board by the id alone. RepairedReward works on the plain ids and numbers, before they become
 * rewards, and compares the last box with what the player holds.
 */
#include "game/player/rewards/RewardHelper.h"

#include <algorithm>
#include <iterator>

#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/ItemSprites.h"
#include "game/data/rows/BoardRows.h"
#include "game/player/PlayerHooks.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// The short ids of currencies in reward texts, in the order of RewardType.
struct Currency {
  const char *id, *picture;
};
// MakeReward casts the position in this array to RewardType, so both must keep the same order and
// Props must follow the currencies.
constexpr Currency kCurrencies[] = {{"1", "energy"}, {"2", "coin"}, {"3", "gem"}};

const Currency* FindCurrency(std::string_view id) {
  const auto found =
      std::find_if(std::begin(kCurrencies), std::end(kCurrencies), [&](const Currency& one) { return one.id == id; });
  return found == std::end(kCurrencies) ? nullptr : &*found;
}

const DRMergeItem* FindItem(const std::string& configId) {
  return FindRow<DRMergeItem>([&](const DRMergeItem& row) { return row.ConfigId == configId; });
}

// The worth of an item in items of level 1: two of one level merge into one of the next.
int64_t Worth(int level) {
  // Level 1 is worth 1, level 3 is worth 4. Levels start at 1, as a shift by a negative number is
  // undefined.
  return int64_t{1} << (level - 1);
}

// Returns the levels of the items that the player lacks to merge a new one of `level` into the next level. Returns
// nullopt if they have outgrown `level`.
std::optional<std::vector<int>> MissingLevels(int level, const std::vector<int>& held) {
  int64_t worth = 0;
  for (const int piece : held) worth += Worth(piece);
  // The held pieces alone already make an item of the next level. For level 3 that is a worth of
  // 8.
  if (worth >= Worth(level + 1)) return std::nullopt;
  std::vector<int> levels;
  // Starts below `level`, so the additions are smaller than the new item itself, except at level
  // 1, which has nothing smaller.
  int lower = std::max(level - 1, 1);
  // The new item supplies half of the next level, and the held pieces and additions must supply
  // the other half. For level 3 with levels 1 and 2 held, 4 - 3 = 1 is missing, which gives {1};
  // with nothing held the result is {2, 2}. If the held pieces are worth 4 to 7, nothing is
  // missing and the list stays empty.
  for (int64_t missing = Worth(level) - worth; missing > 0; missing -= Worth(lower)) {
    while (Worth(lower) > missing) --lower;
    levels.push_back(lower);
  }
  return levels;
}

}  // namespace

RewardHelper::Counts RewardHelper::ParseCounts(std::string_view text) {
  Counts counts;
  for (const std::string& entry : engine::Split(text, ';')) {
    const std::vector<std::string> parts = engine::Split(entry, ',');
    const auto count = parts.size() == 2 ? engine::TryParse<int>(parts[1]) : std::nullopt;
    if (count) {
      // Keeps the order of the text and repeated ids; RepairedReward depends on the order to find
      // the last box.
      counts.emplace_back(engine::Trim(parts[0]), *count);
    } else if (!engine::Trim(entry).empty()) {
      // Blank entries, such as one after a final semicolon, don't reach this error.
      engine::Log::Error("\"" + entry + "\" in the reward \"" + std::string(text) + "\" is not an id with a count");
    }
  }
  return counts;
}

Reward RewardHelper::MakeReward(const std::string& id, int count, const Reward& reasons) {
  const Currency* currency = FindCurrency(id);
  // `reasons` serves as a template: its type, id and number are overwritten.
  Reward reward = reasons;
  // Id "2" is at position 1, which is RewardType::Coin. An id that isn't a currency becomes Props
  // without a check that the item exists.
  reward.RewardType = currency ? static_cast<RewardType>(currency - kCurrencies) : RewardType::Props;
  reward.ConfigId = id;
  reward.Num = count;
  if (reward.RewardType != RewardType::Diamond) reward.exParam.clear();
  return reward;
}

RewardList RewardHelper::ParseRewards(std::string_view text) {
  RewardList rewards;
  for (const auto& [id, count] : ParseCounts(text)) rewards.push_back(MakeReward(id, count));
  return rewards;
}

RewardList RewardHelper::GetBranchStoryRewardData(std::string_view text) {
  constexpr int kBranchStory = 19;
  RewardList rewards = ParseRewards(text);
  for (Reward& reward : rewards) {
    // The reasons for all types are set without looking at the type, since a reward uses only its
    // own.
    reward.SourceSceneType = PowerSceneType::BranchStory;
    reward.CoinTransferScene = CoinTransferScene::BranchStory;
    reward.DiamondTransferScene = DiamondTransferScene::BranchStory;
    reward.PropsSource = kBranchStory;
    reward.ItemGetType = TDGetSourceKey::BranchStory;
    // Set after MakeReward has cleared the text for other types, so here it stays on every reward.
    reward.exParam = "BranchStory";
  }
  return rewards;
}

const engine::Sprite* RewardHelper::GetRewardSpriteIcon(const std::string& id) {
  if (const Currency* currency = FindCurrency(id)) return AssetUtility::LoadSpriteSync(currency->picture);
  const DRMergeItem* item = FindItem(id);
  // `item` is null for an unknown id, so the check has to come before the picture is requested.
  return DataTableUtils::IsConfigValid(item, id) ? GetItemUISprite(item) : nullptr;
}

const engine::Sprite* RewardHelper::GetRewardSpriteIcon(const std::string& id, int amount) {
  // Items of the board have one picture, whatever the amount.
  if (!FindCurrency(id)) return GetRewardSpriteIcon(id);
  return AssetUtility::LoadSpriteSync(DataTableUtils::GetIcon(engine::ParseOr(id, 0), amount));
}

RewardHelper::Counts RewardHelper::RepairedReward(Counts rewards) {
  constexpr int kFirstLevel = 5;
  constexpr const char* kBox = "1";
  if (User().MergeLevel() < kFirstLevel) return rewards;

  // Searches from the back, so earlier boxes stay untouched.
  const auto lastBox = std::find_if(rewards.rbegin(), rewards.rend(), [&](const auto& reward) {
    const DRMergeItem* row = FindItem(reward.first);
    return row && row->BigType == kBox;
  });
  if (lastBox == rewards.rend()) return rewards;

  // The search has just found this row, so it exists. The reference is to the row and not to
  // `rewards`, so it outlives the changes below, while `lastBox` doesn't.
  const DRMergeItem& box = *FindItem(lastBox->first);
  const auto missing = MissingLevels(box.Level, PlayerHooks::Instance().HeldLevels(box.ItemType));
  if (!missing) {
    // The base of a reverse iterator is one element further on, so the step by one is what makes
    // erase() hit the box itself.
    rewards.erase(std::next(lastBox).base());
    return rewards;
  }
  for (const int level : *missing) {
    const DRMergeItem* piece = FindRow<DRMergeItem>(
        [&](const DRMergeItem& row) { return row.ItemType == box.ItemType && row.Level == level; });
    // Levels without a row of this type are left out. The pieces go to the end, after the box.
    if (piece) rewards.emplace_back(piece->ConfigId, 1);
  }
  return rewards;
}

std::vector<TLog::Asset> RewardHelper::GetTLogRewardInfo(const RewardList& rewards) {
  std::vector<TLog::Asset> assets;
  for (const Reward& reward : rewards) {
    // The type is sent as its number, so reordering RewardType would change what analytics
    // receives.
    assets.push_back({static_cast<int>(reward.RewardType), reward.ConfigId, reward.Num});
  }
  return assets;
}

}  // namespace game
