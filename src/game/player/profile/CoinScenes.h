#pragma once

#include "game/core/TransferScenes.h"

namespace game {

/// Where coins came from or what they were spent on. The values are used in analytics.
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
  Other = int(kOtherCoins)
};

}  // namespace game
