#pragma once

namespace game {

// Why the player got or gave something. The numbers stand in saves, tables and records

enum class CoinTransferScene {
  MergeCoin,
  FinishOrder,
  DailyChallenge,
  BubbleCoin,
  StarterPacker,
  SpecialOffer,
  LuckyWheel,
  SellMergeItem,
  EndlessGift,
  CatFed,
  InfiniteEnergy,
  SpecialLimitedTimeGift,
  GamePass,
  CommonPack,
  HyperCoinPack,
  Task = 21,
  CoinMatch,
  ActivitySki,
  GamePassExp,
  BranchStory,
  ActivitySpring,
  Other = 99
};

/// Negative ones name the screen that asked.
enum class DiamondTransferScene {
  Misc = -21,
  PackerUI = -20,
  RefillLiveDialog = -19,
  ConsecutiveFailPropDialog = -18,
  PrizeWheel = -13,
  UIMainForm = -11,
  HardLevelRewardDialog = -10,
  Debug = -9,
  DailyRewardGotDialog = -7,
  DressItem = -6,
  AutoRun = -4,
  CharmRewardDialog = -3,
  DailyVipRewardDialog = -2,
  MergeDiamond = 1,
  StarterPacker = 2,
  SpecialOffer = 4,
  NoAdsPack,
  GemPack,
  LuckyWheel,
  Collection,
  ChapterReward,
  DailyChallenge,
  EndlessGift,
  BoxCD = 21,
  BubbleCD,
  EnergyPack,
  DailyOffer,
  AddStorage,
  MagicHatCD,
  Plot,
  UnlockGreyItem,
  PieceSelector,
  CatFed,
  InfiniteEnergy,
  SpecialLimitedTimeGift,
  GamePass,
  LevelPass,
  HyperCoinPack,
  HyperStoryPack,
  CommonPack,
  CoinMatch,
  ActivitySki,
  OrderTimeLimitReward,
  EnergyNoEnough,
  GamePassExp,
  BranchStory,
  ActivitySpring,
  Task,
  ItemDetailPage,
  Other = 99
};

/// Where energy came from; each piece of it keeps this.
enum class PowerSceneType {
  LevelUpReward = 1001,
  FirstFree,
  PowerItem,
  LockBunddle,
  Wheel,
  ChapterReward,
  GreyItem,
  Magic,
  DailyBonus,
  Init,
  CatFeed,
  GamePass,
  LevelPass,
  CoinMatch,
  ActivitySki,
  GamePassExp,
  ActivitySpring,
  BranchStory = 1021,
  SAPPurchase = 2001,
  CEPPurchase,
  NAPPurchase,
  CCAPurchase,
  DAPurchase,
  EnergyPurchase,
  UnlockBubble,
  EnergyNoEnough,
  Purchase = 2011,
  EndlessGift,
  StoreEnergyPurchaseByAD,
  StoreEnergyPurchaseByDiamond,
  Recover = 3001,
  OrderTimeLimitReward,
  Task,
  Other = 4001
};

/// What energy was spent on.
enum class CostPowerScene { MergeItem = 21, Bubble, GreyItem, Magic, Dailybonus, Purchase };

/// How a thing for the board was paid for.
enum class MergeItemPriceType { Diamond = 1, RewardAd, Energy, Task, Money, Other };

}  // namespace game
