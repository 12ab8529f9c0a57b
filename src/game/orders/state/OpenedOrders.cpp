/*
 * Runs orders that become available once the player has a certain item, and that come back after
 * being served. CheckTempOrder() adds a record for such an order, FinishTempOrder() gives it new
 * contents and a gap, and RefreshTempOrder() counts that gap down. The records live in the model's
 * TempMergeOrderDatas, one for each order id.
 */
#include <algorithm>

#include "engine/base/run/Random.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

// Sets what the order asks for and pays. Both are at the same index in their columns.
void SetContents(TempOrderItemData& order, const DRMergeOrder& row, size_t index) {
  constexpr std::string_view kCoins = "2";
  const std::vector<StringInt> items = DataTableUtils::ParseStringIntArray(row.NeedItemsStr, ';', ',');
  const std::vector<StringInt> rewards = DataTableUtils::ParseStringIntArray(row.OrderReward, ';', ',');
  const std::vector<std::string> heads = engine::Split(row.HeadIcon, ',');
  order.HeadIcon = heads[engine::Random::Instance().Range(0, std::ssize(heads))];
  order.NeedItems = {items.at(index).strValue};
  // With items "a,1;b,3" and rewards "2,50;c,1", index 0 asks for a and pays 50 coins, while index
  // 1 asks for b and gives one c. An item without a reward of its own pays 1 coin.
  const StringInt reward = index < rewards.size() ? rewards[index] : StringInt{std::string(kCoins), 1};
  const bool isCoins = reward.strValue == kCoins;
  order.RewardCoin = isCoins ? reward.nValue : 0;
  order.RewardStr = isCoins ? "" : reward.strValue;
  order.RewardStrNum = isCoins ? 0 : reward.nValue;
  order.OrderStartShowTime = TimeUtils::GetTimeStampSeconds();
}

// Draws one of the items by its weight, which may be a decimal number.
size_t DrawItem(const DRMergeOrder& row) {
  std::vector<float> sums;
  for (const std::string& item : engine::Split(row.NeedItemsStr, ';')) {
    // The weight follows the last comma. An unreadable one counts as 0.
    sums.push_back((sums.empty() ? 0 : sums.back()) + engine::ParseOr(engine::Split(item, ',').back(), 0.0f));
  }
  const float drawn = engine::Random::Instance().Range(0.0f, sums.back());
  // Weights 1 and 3 give the sums 1 and 4, so a drawn 0.5 selects index 0 and 2.5 selects index 1.
  return static_cast<size_t>(std::lower_bound(sums.begin(), sums.end(), drawn) - sums.begin());
}

// Returns the number of other orders before this visit. "3;4,7" means 3 before the second visit, and 4 to 6 before
// later ones.
int OrdersUntil(const DRMergeOrder& row, int visit) {
  const std::vector<std::string> parts = engine::Split(row.OrderGap, ';');
  // A gap with a single part, such as "3", applies to every visit.
  if (visit == 2 || parts.size() < 2) return engine::ParseOr(parts.front(), 0);
  const Vector2Int range = DataTableUtils::ParseVector2Int(parts[1], ',');
  return engine::Random::Instance().Range(range.x, range.y);
}

bool AreAvailable() {
  ABTestHelper& tests = ABTestHelper::Instance();
  const auto isIn = [](int group) { return group == ABTestHelper::Exp1 || group == ABTestHelper::Unspecified; };
  // Either experiment is enough, and Unspecified counts like Exp1.
  return isIn(tests.AddMergeItem142()) || isIn(tests.AddMergeItem142countryt1());
}

}  // namespace

void OpenedOrders::CheckTempOrder() {
  if (!AreAvailable()) return;
  std::vector<TempOrderItemData>& running = orders_.Model().TempMergeOrderDatas;
  for (const DRMergeOrder* row : orders_.Table()) {
    if (row->OrderType != kType || !ProxyManager::Get<MergeProxy>()->HasItem(row->OrderOpenItem)) continue;
    const auto isThisOrder = [&](const TempOrderItemData& order) { return order.OrderId == row->OrderId; };
    // The check for a running record keeps an order from being added again whenever this is
    // called.
    if (std::any_of(running.begin(), running.end(), isThisOrder) || !orders_.HasFinishPreOrder(*row)) continue;
    running.push_back({.Index = 1, .OrderId = row->OrderId, .OrderType = row->OrderType});
    // The first visit asks for the first item in the table; drawing starts with the second.
    SetContents(running.back(), *row, 0);
    orders_.Save();
    orders_.Changed();
  }
}

void OpenedOrders::FinishTempOrder(int orderId) {
  // The event is sent even if the table has no such order.
  EventManager::Instance().NotifyEvent(EventId::OrderDone, {orderId});
  const DRMergeOrder* row = OrderConfig::Get(orderId);
  if (!row) return;
  for (TempOrderItemData& order : orders_.Model().TempMergeOrderDatas) {
    if (order.OrderId != orderId) continue;
    SetContents(order, *row, DrawItem(*row));
    // The index is raised first, so after the first visit OrdersUntil() gets 2 and uses the first
    // part of the gap.
    order.OrderGap = OrdersUntil(*row, ++order.Index);
  }
  orders_.Save();
}

void OpenedOrders::RefreshTempOrder() {
  // Stops at 0, so an order that is already due doesn't drift below it.
  for (TempOrderItemData& order : orders_.Model().TempMergeOrderDatas) order.OrderGap = std::max(order.OrderGap - 1, 0);
  orders_.Save();
}

}  // namespace game
