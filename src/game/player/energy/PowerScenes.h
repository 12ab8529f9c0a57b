#pragma once

#include "game/core/TransferScenes.h"

namespace game {

/// Where energy came from. Every point of energy remembers this.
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
  Other = int(kOtherPower)
};

/// What energy was spent on.
enum class CostPowerScene { MergeItem = 21, Bubble, GreyItem, Magic, Dailybonus, Purchase };

}  // namespace game
