#pragma once

#include <string>
#include <vector>

#include "framework/data/Columns.h"

namespace game {

/// A step of the boutique day's ticket track.
struct DRBoutiqueDayConfig {
  FIELDS((int, Id), (int, NeedGoldedTicket), (std::string, FreeItemId), (std::string, FreeItemNum),
         (std::string, PayItemId), (std::string, PayItemNum))
  AMOUNTS(NeedGoldedTicket, FreeItemNum, PayItemNum)
};

/// A step of an endless chain of gifts.
struct DREndlessGift {
  FIELDS((int, Id), (int, EventId), (int, Type), (int, TypeNoAds), (std::string, ProductIdAndroid),
         (std::string, ProductIdIOS), (std::string, Price), (std::string, RewardType), (std::string, RewardNum),
         (std::string, RewardNumNoAds), (std::string, RandomReward), (std::string, RandomRewardNum), (int, CycleIndex))
  AMOUNTS(Price, RewardNum, RandomRewardNum)
};

/// A level of the game pass.
struct DRGamepassReward {
  FIELDS((int, Id), (int, Level), (int, Experience), (std::string, FreeItemId), (std::string, FreeItemNum),
         (std::string, PayItemId), (std::string, PayItemNum))
  AMOUNTS(Experience, FreeItemNum, PayItemNum)
};

/// A level of the game pass with daily milestones.
struct DRGamepassRewardExp : DRGamepassReward {};

/// A daily task of the game pass.
struct DRGamepassTask {
  FIELDS((int, Id), (std::string, BigType), (std::string, TaskType), (int, Num), (std::string, Days), (int, Experience),
         (int, LimitTime), (int, UnlockType))
  AMOUNTS(Num, Experience)
};

/// A daily task of the game pass with daily milestones.
struct DRGamepassTaskExp {
  FIELDS((int, Id), (int, IsOn), (std::string, BigType), (std::string, TaskType), (int, Num),
         (std::string, TaskNum_new), (std::string, Days), (int, Experience), (int, LimitTime), (int, UnlockType),
         (int, Show), (std::string, Reward), (std::vector<int>, RewardNum))
  AMOUNTS(Num, TaskNum_new, Experience, RewardNum)
};

/// A daily milestone of the game pass.
struct DRGamepassLevelReward {
  FIELDS((int, Id), (int, Num), (std::string, Reward_1), (std::vector<int>, RewardNum_1), (std::vector<int>, Level_1),
         (std::string, Reward_2), (std::vector<int>, RewardNum_2), (std::vector<int>, Level_2), (std::string, Reward_3),
         (std::vector<int>, RewardNum_3), (std::vector<int>, Level_3))
  COLUMN_GROUP(std::string, Reward_)
  COLUMN_GROUP(std::vector<int>, RewardNum_)
  COLUMN_GROUP(std::vector<int>, Level_)
  AMOUNTS(Num, RewardNum_1, RewardNum_2, RewardNum_3)
};

/// A level of the level pass.
struct DRLevelPassConfig {
  FIELDS((int, Id), (std::string, FreeItemId), (std::string, FreeItemNum), (std::string, PayItemId),
         (std::string, PayItemNum))
  AMOUNTS(FreeItemNum, PayItemNum)
};

/// A paid pack of the level pass.
struct DRLevelPassPayPackConfig {
  FIELDS((int, Id), (float, PayPackPrcie), (int, PayPackFloor), (int, PayPackUpper), (std::string, ProductIdAndroid),
         (std::string, ProductIdIos))
  AMOUNTS(PayPackPrcie)
};

/// A field of the lucky wheel.
struct DRLuckyWheel {
  FIELDS((int, Id), (int, ExpId), (int, RewardIndex), (std::string, RewardIcon), (int, RewardType), (int, Num),
         (int, RandomNum), (std::string, ConfigId))
  AMOUNTS(Num)
};

/// A day of the daily bonus.
struct DRMergeDailyBouns {
  FIELDS((int, Id), (std::string, BounsItem), (int, BounsItemNum))
  AMOUNTS(BounsItemNum)
};

}  // namespace game
