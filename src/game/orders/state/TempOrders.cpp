#include <algorithm>

#include "engine/base/run/Random.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/RandomUtil.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/saving/ProxyManager.h"

/// Orders that come and go beside the line. Walk-ins want what lies there already; others are opened by a thing on the
/// board and come back again and again.
namespace game {
namespace {

constexpr int kOpened = 4;  ///< as the table calls such an order

/// Each element of `pieces` takes its own one out of the order.
bool AsksForAll(const DRMergeOrder& order, const MergeOrderProxy::ConfigIds& pieces) {
  MergeOrderProxy::ConfigIds needs = MergeOrderProxy::NeedsOf(order);
  return std::all_of(pieces.begin(), pieces.end(), [&](const std::string& piece) {
    const auto found = std::find(needs.begin(), needs.end(), piece);
    if (found == needs.end()) return false;
    needs.erase(found);
    return true;
  });
}

/// Its wish and what that pays stand at the same place in both columns.
void Ask(TempOrderItemData& order, const DRMergeOrder& row, size_t place) {
  constexpr std::string_view kCoins = "2";
  const std::vector<StringInt> wishes = DataTableUtils::ParseStringIntArray(row.NeedItemsStr, ';', ',');
  const std::vector<StringInt> rewards = DataTableUtils::ParseStringIntArray(row.OrderReward, ';', ',');
  const std::vector<std::string> heads = engine::Split(row.HeadIcon, ',');
  order.HeadIcon = heads[engine::Random::Instance().Range(0, std::ssize(heads))];
  order.NeedItems = {wishes.at(place).strValue};
  const StringInt reward = place < rewards.size() ? rewards[place] : StringInt{std::string(kCoins), 1};
  const bool isCoins = reward.strValue == kCoins;
  order.RewardCoin = isCoins ? reward.nValue : 0;
  order.RewardStr = isCoins ? "" : reward.strValue;
  order.RewardStrNum = isCoins ? 0 : reward.nValue;
  order.OrderStartShowTime = TimeUtils::GetTimeStampSeconds();
  order.DisplayedPast = order.CanBeDoneWhenDisplay = false;
}

size_t NextWish(const DRMergeOrder& row) {
  std::vector<int> weights;
  for (const StringInt& wish : DataTableUtils::ParseStringIntArray(row.NeedItemsStr, ';', ',')) {
    weights.push_back(wish.nValue);
  }
  return RandomUtil::GetRandomIdx(weights);
}

/// "3;4,7": 3 orders before it comes for the second time, from then on 4 to 6.
int GapBefore(const DRMergeOrder& row, int visit) {
  const std::vector<std::string> parts = engine::Split(row.OrderGap, ';');
  if (visit == 2 || parts.size() < 2) return engine::ParseOr(parts.front(), 0);
  const Vector2Int range = DataTableUtils::ParseVector2Int(parts[1], ',');
  return engine::Random::Instance().Range(range.x, range.y);
}

bool MayBeOpened() {
  ABTestHelper& tests = ABTestHelper::Instance();
  const auto isIn = [](int group) { return group == ABTestHelper::Exp1 || group == ABTestHelper::Unspecified; };
  return isIn(tests.AddMergeItem142()) || isIn(tests.AddMergeItem142countryt1());
}

}  // namespace

// ---- walk-ins

MergeOrderProxy::Rows MergeOrderProxy::UseTempOrders(const Rows& others) {
  Rows shown;
  for (const DRMergeOrder* order : Table()) {
    if (!IsTempOrder(order->OrderId) || order->OrderType == kOpened || order->OrderId == lastSubmitted_) continue;
    const ConfigIds needs = NeedsOf(*order);
    const auto isAsked = [&](const DRMergeOrder* other) { return AsksForAll(*other, needs); };
    const bool mayCome = needs.size() > 1 || Model().IsStartTempOrder;
    if (!mayCome || !HasAll(needs) || std::any_of(others.begin(), others.end(), isAsked)) continue;
    if (std::any_of(needs.begin(), needs.end(), [&](const auto& need) { return IsInPreOrder(need); })) continue;
    if (HasFinishPreOrder(*order)) shown.push_back(order);
  }
  std::vector<int>& known = Model().lstTempOrderIds;
  for (const DRMergeOrder* order : shown) {
    if (std::find(known.begin(), known.end(), order->OrderId) == known.end()) known.push_back(order->OrderId);
  }
  return shown;
}

void MergeOrderProxy::RemoveNewTempOrder(int orderId) {
  if (std::erase(Model().lstTempOrderIds, orderId) > 0) Save();
}

// ---- opened ones

void MergeOrderProxy::CheckTempOrder() {
  if (!MayBeOpened()) return;
  std::vector<TempOrderItemData>& running = Model().TempMergeOrderDatas;
  for (const DRMergeOrder* row : Table()) {
    if (row->OrderType != kOpened || !ProxyManager::Get<MergeProxy>()->HasItem(row->OrderOpenItem)) continue;
    const auto isIt = [&](const TempOrderItemData& order) { return order.OrderId == row->OrderId; };
    if (std::any_of(running.begin(), running.end(), isIt) || !HasFinishPreOrder(*row)) continue;
    running.push_back({.Index = 1, .OrderId = row->OrderId, .OrderType = row->OrderType});
    Ask(running.back(), *row, 0);
    Save();
  }
}

void MergeOrderProxy::FinishTempOrder(int orderId) {
  EventManager::Instance().NotifyEvent(EventId::OrderDone, {orderId});
  const DRMergeOrder* row = OrderConfig::Get(orderId);
  if (!row) return;
  for (TempOrderItemData& order : Model().TempMergeOrderDatas) {
    if (order.OrderId != orderId) continue;
    Ask(order, *row, NextWish(*row));
    order.OrderGap = GapBefore(*row, ++order.Index);
  }
  Save();
}

void MergeOrderProxy::RefreshTempOrder() {
  for (TempOrderItemData& order : Model().TempMergeOrderDatas) order.OrderGap = std::max(order.OrderGap - 1, 0);
  Save();
}

}  // namespace game
