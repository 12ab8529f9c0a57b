#pragma once

#include "game/core/TransferScenes.h"

namespace game {

/// What coins came from or went to, as records number it.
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
