#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/DateTime.h"
#include "engine/base/text/Json.h"
#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/events/SourceInfo.h"
#include "game/core/TransferScenes.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/records/MergeItemType.h"

/// The player's orders in the saved game. Items are stored as config ids, one entry per piece.
namespace game {

/// The progress of a table order.
struct MergeOrderItemData {
  FIELDS((int, OrderId), (bool, IsDone),
         (engine::DateTime, OrderStartShowTime, engine::DateTime::Now()),  // start of its current time at the counter
         (int, duration),                                                  // seconds at the counter before that
         (engine::DateTime, CreateTime, engine::DateTime::Now()),          // start of the time limit for its bonus
         // Food that it pays as well while the cat event is running
         (std::string, exActCatFoodRewardConfigId), (int, exActCatFoodRewardNum),
         (TLog::StrategyID, StrategyId, TLog::StrategyID::Origin), (bool, DisplayedPast),  // known to analytics
         (bool, CanBeDoneWhenDisplay))
};

/// An item that waits beside the orders until the player takes it.
struct OrderRewardItemData {
  FIELDS((std::string, ConfigId), (game::MergeItemSource, MergeItemSource, game::MergeItemSource::Unknown),
         (MergeItemPriceType, PriceType, MergeItemPriceType::Other), (float, Price),
         (TDGetSourceKey, ItemGetType, kOtherSource), (std::string, exParam),
         (std::vector<std::string>, treasureItems))  // contents of a treasure box
};

/// An order opened by an item on the board. It returns, asking for something else each time.
struct TempOrderItemData {
  FIELDS((int, Index), (int, OrderId), (int, OrderType), (std::string, HeadIcon), (std::vector<std::string>, NeedItems),
         (std::string, RewardStr), (int, RewardStrNum), (int, RewardCoin),
         (int, OrderGap),  // orders to serve before it is shown again
         (sys_seconds, OrderStartShowTime), (int, duration), (OrderRewardItemData, Reward),
         (TLog::StrategyID, StrategyId, TLog::StrategyID::Origin), (bool, DisplayedPast), (bool, CanBeDoneWhenDisplay))
};

enum class order_triger_type {
  Default,
  LowValueOrderCommit,
  HighValueOrderCommit,
  FirstLogin,
  FirstLoginAndLessEmptySlot
};

/// What triggered the orders for items that the player already has, for analytics.
struct HeartOrderTrigger {
  FIELDS((std::string, unique_id), (std::string, pre_orderid), (std::string, pre_ordervalue),
         (std::string, pre_orderitems), (std::string, heartbeat_item_list),
         (order_triger_type, heartbeat_order_triger_type))
};

/// An order that is not in the table.
struct TinyOrderData {
  static constexpr int kTiny = -1000;
  FIELDS((int, OrderId, kTiny), (int, OrderType), (std::string, HeadIcon), (std::vector<std::string>, NeedItems),
         (int, RewardCoin), (sys_seconds, DisplayTime), (bool, Displayed), (int, OrderValue),
         (TLog::StrategyID, StrategyId, TLog::StrategyID::Zombie), (bool, DisplayedPast), (bool, CanBeDoneWhenDisplay),
         (HeartOrderTrigger, TLogData))

  /// Remembers when the order was shown first. Returns false if it is known.
  bool TryMarkDisplayed() {
    if (std::exchange(Displayed, true)) return false;
    DisplayTime = TimeUtils::GetTimeStampSeconds();
    return true;
  }
};

/// What the rules have chosen for an order that leaves its items or coins open.
struct DynamicOrderInfo {
  FIELDS((int, OrderId), (std::string, NeedItemsStr), (int, RewardCoin))
};

/// The box that the next generated orders have to use.
struct ForceBoxInfo {
  FIELDS((int, ConfigId), (std::vector<int>, lstOrders))
};

/// How much orders have asked for from one box type, counted in level 1 items. The share of rare items should match
/// what the box gives.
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

/// Orders for items that the player already has.
struct DirectDoneOrderData {
  FIELDS((std::vector<TinyOrderData>, DirectDoneOrders),  // at most one
         (std::vector<std::string>, CachedItemsId),       // items for the orders after it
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
         ((engine::OrderedMap<std::string, BoxRareItemInfo>), dicRareInfo),  // by box type
         (std::vector<int>, lstTempOrderIds), (bool, bOrderShowSelectBox), (ForceBoxInfo, forceBoxInfo),
         (std::vector<int>, preOrderIdList), (std::vector<TinyOrderData>, PreOrders),
         (game::DirectDoneOrderData, DirectDoneOrderData),
         (std::vector<OrderSubmitRecord>, OrderSubmitSeqForLowValueOrder),  // the orders served last, oldest first
         (int, HighValueOrderCoolDownForDirectDoneOrder))
};

}  // namespace game
