#pragma once

#include "game/core/TransferScenes.h"

namespace game {

/// Where diamonds came from or what they were spent on. Negative values name the screen.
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
  Other = int(kOtherDiamonds)
};

}  // namespace game
