#pragma once

namespace game {

/// Kinds of things, as tables and saves number them; those that rules name. Kinds below BoxTypeMax are boxes.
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
/// The magic ball and what works on other things.
constexpr bool IsPropItem(int type) {
  return type >= MergeItemType::MagicBall && type <= MergeItemType::Accelerator;
}

/// What gave a thing to the player, as saves number it.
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
