#pragma once

#include <string>
#include <vector>

#include "framework/data/Columns.h"

namespace game {

/// A customer's order.
struct DRMergeOrder {
  FIELDS((int, Id), (int, OrderId), (int, OrderType), (std::string, OrderGap), (std::string, OrderOpenItem),
         (std::string, OrderReward), (std::string, HeadIcon), (std::string, NeedItemsStr), (int, RewardCoin),
         (std::string, RewardItemsStr), (std::vector<int>, RewardItemsNum), (int, LevelLimit), (int, IsLoop),
         (bool, IsBoutiqueDayOrder), (int, RewardTicketsNum), (int, Diffculty), (int, OrderValue), (int, TimeLimit),
         (int, SortOrder), (std::string, PreOrders), (std::string, LimitTimeReward))
  AMOUNTS(RewardItemsNum, RewardTicketsNum)
};

/// A range in the formula for computed orders.
struct DRMergeOrderFormu {
  FIELDS((int, Id), (int, Type), (int, Min), (int, Max), (float, Value))
};

/// An order whose picture is revealed step by step.
struct DRMergeOrderGuess {
  FIELDS((int, Id), (int, OrderID), (int, Title), (int, Hint), (int, BoxHint), (std::string, Silhouette),
         (std::string, Prefab))
};

/// How often computed orders ask for items from each box during a task.
struct DRMOrderBoxWeight {
  FIELDS((int, Id), (int, Value), (int, A), (int, B), (int, W), (int, Y), (int, T), (int, E), (int, X), (int, C),
         (int, V), (int, D), (int, G), (int, F), (int, ForceBoxType), (int, ForceOrderNum))
};

/// How many items an order asks for, by merge level.
struct DRMOrderLevelWeight {
  FIELDS((int, Id), (int, LevelMin), (int, LevelMax), (int, One), (int, Two), (int, Three))
};

/// How the player's purchase group changes an order's value.
struct DRMOrderNewRFM {
  FIELDS((int, Id), (int, RFM_ID), (float, OrderValue), (float, DiaOrderValue))
};

/// A stage of the daily challenge.
struct DROrderDailyChallenge {
  FIELDS((int, Id), (std::string, HeadIcon), (int, RewardCoin), (std::string, RewardItemTask1),
         (std::string, RewardItemTask2), (std::string, RewardItemTask3))
  COLUMN_GROUP(std::string, RewardItemTask)
};

/// The reward for small orders, by player and item level.
struct DRTinyOrderReward {
  FIELDS((int, Id), (std::string, UserLevel), (int, ItemLevel), (int, RewardCoin))
};

/// A purchase group and the ranges that lead to it.
struct DRMergeRFM {
  FIELDS((int, Id), (int, RFM_ID), (std::string, Recency), (std::string, Frequency), (std::string, Monetary))
};

}  // namespace game
