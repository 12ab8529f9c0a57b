#pragma once

namespace game {

/// The item types that rules refer to, numbered as in tables and saved games. Types below BoxTypeMax are boxes.
namespace MergeItemType {
enum Kind : int {
  Empty,
  CashBox = 8,
  EnergyChest,
  InfiniteEnergyChest,
  GemPack,
  ToolBox,
  MagicHat,
  Packer,
  TreasureBox,
  SelectBox,
  BranchStoryBox = 21,
  BranchStoryBoxB,
  BoxTypeMax = 99,
  Cosmetics,
  Hairpins,
  Jewelry,
  Cash = 114,
  Energy,
  Gem,
  Mirror,
  Cotton,
  Razor,
  MagicBall,
  InfinitePower,
  Scissors,
  Accelerator,
  CatFood = 125,
  Gold,
  Batterfly,
  ActivitySki = 129,
  Dreamcatcher = 132,
  Fruit = 134,
  ActivitySpring = 140,
  PackedCosmetis = 200,
  PackedCup = 209,
};
}  // namespace MergeItemType

constexpr bool IsCurrencyItem(int type) {
  return type >= MergeItemType::Cash && type <= MergeItemType::Gem;
}
constexpr bool IsPackedItem(int type) {
  return type >= MergeItemType::PackedCosmetis && type <= MergeItemType::PackedCup;
}
/// Returns whether this belongs to the boutique day: a processor, or what it makes.
constexpr bool IsBoutiqueDayItem(int type) {
  return type == MergeItemType::Packer || IsPackedItem(type);
}
/// Returns whether this is a prop: the magic ball, unlimited energy, scissors or the accelerator.
constexpr bool IsPropItem(int type) {
  return type >= MergeItemType::MagicBall && type <= MergeItemType::Accelerator;
}

/// Where an item came from, numbered as in saved games.
enum class MergeItemSource {
  Order = 1,
  Purchase,
  LevelUp,
  Task,
  Box,
  Merge,
  DailyChallenge,
  RewardAd,
  LuckyWheel,
  DailyBonus,
  CatFeed,
  CatLvUp,
  GamePass,
  Other,
  CoinMatch,
  ActivitySkiMerge,
  ActivitySkiLvUp,
  GamePassExp,
  BranchStory,
  TreasureBox,
  ActivitySpringMerge,
  ActivitySpringLvUp,
  ChapterFinishReward,
  SkyBubble,
  Unknown = 99
};

}  // namespace game
