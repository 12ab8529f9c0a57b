#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/text/Json.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/core/TransferScenes.h"
#include "game/merge/board/records/MergeItemType.h"

/// What is saved of the player's orders. Things are named by their config ids, one for each piece.
namespace game {

/// How far an order of the table is.
struct MergeOrderItemData {
  FIELDS((int, OrderId), (bool, IsDone),
         (engine::DateTime, OrderStartShowTime, engine::DateTime::Now()),  // since when it has been shown now
         (int, duration),                                                  // seconds that it was shown before that
         (engine::DateTime, CreateTime, engine::DateTime::Now()),          // its time bonus runs from here
         // Food that it pays besides while the cat is fed
         (std::string, exActCatFoodRewardConfigId), (int, exActCatFoodRewardNum),
         (TLog::StrategyID, StrategyId, TLog::StrategyID::Origin), (bool, DisplayedPast),  // the records know of it
         (bool, CanBeDoneWhenDisplay))
};

/// A thing that waits beside the orders until the player takes it.
struct OrderRewardItemData {
  FIELDS((std::string, ConfigId), (game::MergeItemSource, MergeItemSource, game::MergeItemSource::Unknown),
         (MergeItemPriceType, PriceType, MergeItemPriceType::Other), (float, Price),
         (TDGetSourceKey, ItemGetType, kOtherSource), (std::string, exParam),
         (std::vector<std::string>, treasureItems))  // what is in a treasure box
};

/// An order that a thing on the board has opened. It comes back, each time with another wish.
struct TempOrderItemData {
  FIELDS((int, Index), (int, OrderId), (int, OrderType), (std::string, HeadIcon), (std::vector<std::string>, NeedItems),
         (std::string, RewardStr), (int, RewardStrNum), (int, RewardCoin),
         (int, OrderGap),                // orders to serve before it shows again
         (int64_t, OrderStartShowTime),  // Unix seconds
         (int, duration), (OrderRewardItemData, Reward), (TLog::StrategyID, StrategyId, TLog::StrategyID::Origin),
         (bool, DisplayedPast), (bool, CanBeDoneWhenDisplay))
};

enum class order_triger_type {
  Default,
  LowValueOrderCommit,
  HighValueOrderCommit,
  FirstLogin,
  FirstLoginAndLessEmptySlot
};

/// What made the orders from the player's own things come, for the records.
struct HeartOrderTrigger {
  FIELDS((std::string, unique_id), (std::string, pre_orderid), (std::string, pre_ordervalue),
         (std::string, pre_orderitems), (std::string, heartbeat_item_list),
         (order_triger_type, heartbeat_order_triger_type))
};

/// An order that stands in no table.
struct TinyOrderData {
  static constexpr int kTiny = -1000;
  FIELDS((int, OrderId, kTiny), (int, OrderType), (std::string, HeadIcon), (std::vector<std::string>, NeedItems),
         (int, RewardCoin), (int64_t, DisplayTime), (bool, Displayed), (int, OrderValue),
         (TLog::StrategyID, StrategyId, TLog::StrategyID::Zombie), (bool, DisplayedPast), (bool, CanBeDoneWhenDisplay),
         (HeartOrderTrigger, TLogData))
};

/// What the rules have found for an order that leaves its things or coins to them.
struct DynamicOrderInfo {
  FIELDS((int, OrderId), (std::string, NeedItemsStr), (int, RewardCoin))
};

/// The box of which the next computed orders ask.
struct ForceBoxInfo {
  FIELDS((int, ConfigId), (std::vector<int>, lstOrders))
};

/// How much orders have asked of a kind of box, in things of level 1: the rare things shall come as often as out of it.
struct BoxRareItemInfo {
  FIELDS((float, RareItemRate), (int, NormalPowerTotal), (int, RarePowerTotal))

  float HistoryRareRate() const {
    if (NormalPowerTotal == 0 || RarePowerTotal == 0) return RareItemRate;
    return static_cast<float>(RarePowerTotal) /
           (static_cast<float>(NormalPowerTotal) + static_cast<float>(RarePowerTotal));
  }
  void Add(bool rare, int power) { (rare ? RarePowerTotal : NormalPowerTotal) += power; }
};

struct OrderDailyChallengeData {
  FIELDS((int, DailyDoMergeNum), (int, DailyFinishTaskNum), (int, UseDiamonds), (std::string, DayDataTime),
         (bool, IsFinish), (int, StartLevel))
};

struct OrderSubmitRecord {
  FIELDS((int, OrderId), (bool, CanBeDoneWhenDisplay))
};

/// Orders made of things that the player has already.
struct DirectDoneOrderData {
  FIELDS((std::vector<TinyOrderData>, DirectDoneOrders),  // one at most
         (std::vector<std::string>, CachedItemsId),       // for the ones after it
         (engine::DateTime, PreTrigger), (engine::DateTime, SpendEnergyDate),
         (engine::DateTime, FirstEnterMergeGameDateDaily), (int, SpendEnergy), (int, SpendEnergyTriggerThreshold),
         (int, PreOrderObjectsCount), (int, CurUsedOrderId, -3999), (HeartOrderTrigger, TLogDatas))
};

struct MergeOrderModel {
  FIELDS((std::vector<MergeOrderItemData>, MergeOrderDatas), (std::vector<OrderRewardItemData>, OrderReward),
         (std::vector<TempOrderItemData>, TempMergeOrderDatas), (bool, IsFinshAllOrder), (int, DailyChallengeDoneTime),
         (game::OrderDailyChallengeData, OrderDailyChallengeData), (bool, IsStartTempOrder), (int64_t, TinyOrderTimer),
         (int64_t, TinyOrderEnergyCost), (std::vector<TinyOrderData>, TinyOrders),
         (std::vector<int>, FinishedBoutiqueDayOrders), (int, FinishOrderCount),
         (std::vector<DynamicOrderInfo>, lstDynamicInfo),
         ((engine::OrderedMap<std::string, BoxRareItemInfo>), dicRareInfo),  // by the number of the kind of box
         (std::vector<int>, lstTempOrderIds), (bool, bOrderShowSelectBox), (ForceBoxInfo, forceBoxInfo),
         (std::vector<int>, preOrderIdList), (std::vector<TinyOrderData>, PreOrders),
         (game::DirectDoneOrderData, DirectDoneOrderData),
         (std::vector<OrderSubmitRecord>, OrderSubmitSeqForLowValueOrder),  // the last ones served, oldest first
         (int, HighValueOrderCoolDownForDirectDoneOrder),
         ((engine::OrderedMap<int, std::string>), GuestHeads))  // of those at the counter, by their orders
};

}  // namespace game
