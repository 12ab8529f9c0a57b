#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/analytics/events/OrderEvents.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"

/// What the rules find for orders that leave their things or coins to them. It stays until the order is served.
namespace game {

DynamicOrderInfo& MergeOrderProxy::DynamicInfoOf(int orderId) {
  std::vector<DynamicOrderInfo>& infos = Model().lstDynamicInfo;
  const auto found =
      std::find_if(infos.rbegin(), infos.rend(), [=](const auto& one) { return one.OrderId == orderId; });
  if (found != infos.rend()) return *found;
  infos.push_back({.OrderId = orderId});
  return infos.back();
}

const std::string& MergeOrderProxy::GetDynamicOrderNeedItemString(const DRMergeOrder& order) {
  if (!HashDynamicInfo(order.OrderId)) FindThings(order);
  return DynamicInfoOf(order.OrderId).NeedItemsStr;
}

bool MergeOrderProxy::HashDynamicInfo(int orderId) {
  const std::vector<DynamicOrderInfo>& infos = Model().lstDynamicInfo;
  return std::any_of(infos.rbegin(), infos.rend(),
                     [=](const auto& one) { return one.OrderId == orderId && !one.NeedItemsStr.empty(); });
}

void MergeOrderProxy::FindThings(const DRMergeOrder& order) {
  const MergeOrderRules::Wish wish = rules_.Calculate(order.OrderId, order.OrderValue);
  DynamicOrderInfo& info = DynamicInfoOf(order.OrderId);
  info.NeedItemsStr = wish.items;
  info.RewardCoin = wish.rewardCoin;
  Save();
  if (info.RewardCoin > 1) return;
  engine::Log::Error(engine::Format("CalculateDynamicData() Warning! orderId: {0}, itemsStr: {1}, rewardCoin: {2}",
                                    order.OrderId, info.NeedItemsStr, info.RewardCoin));
}

int MergeOrderProxy::GetRewardCoin(const DRMergeOrder& order) {
  if (const int coins = DynamicInfoOf(order.OrderId).RewardCoin) return coins;
  if (OrderTerms::IsDynamicOrder(order.NeedItemsStr)) {
    FindThings(order);
    return DynamicInfoOf(order.OrderId).RewardCoin;
  }
  const ConfigIds needs = NeedsOf(order);
  const int coins = MergeOrderRules::GetCoinRewardByValue(MergeItemUtils::GetItemCurrentTotalValue(needs));
  const bool isKnown = std::none_of(needs.begin(), needs.end(), [](const std::string& need) {
    return MergeItemUtils::GetItemCurrentValue(need) == 0;
  });
  if (!isKnown) return coins;  // the player has no box yet that tells what its things are worth
  DynamicInfoOf(order.OrderId).RewardCoin = coins;
  Save();
  return coins;
}

void MergeOrderProxy::CreateDebugDynamicInfo(int orderId, const std::string& needItems) {
  constexpr int kCoins = 100;
  DynamicInfoOf(orderId) = {.OrderId = orderId, .NeedItemsStr = needItems, .RewardCoin = kCoins};
  Save();
}

void MergeOrderProxy::RemoveDynamicInfo(int orderId) {
  std::erase_if(Model().lstDynamicInfo, [=](const DynamicOrderInfo& info) { return info.OrderId == orderId; });
}

void MergeOrderProxy::CheckDynamicOrderCreateTooEarly() {
  constexpr int kNear = 10;
  if (Model().IsFinshAllOrder) return;
  const int last = MaxFinishOrderId();
  const auto removed =
      std::erase_if(Model().lstDynamicInfo, [=](const auto& info) { return info.OrderId > last + kNear; });
  if (removed == 0) return;
  TLog::RemoveTooEarlyDynamicOrderInfo(last, static_cast<int>(removed));
  TLog::ThinkingRemoveTooEarlyDynamicOrderInfo(last, static_cast<int>(removed));
  Save();
}

// ---- rare things

BoxRareItemInfo* MergeOrderProxy::GetBoxRareItemInfo(int boxType) {
  const std::string key = engine::ToText(boxType);
  if (BoxRareItemInfo* info = Model().dicRareInfo.Find(key)) return info;
  const auto* row = FindRow<DRMBoxRareItemWeight>([=](const auto& one) { return one.ItemType == boxType; });
  if (DataTableUtils::IsConfigNull(row, boxType)) return nullptr;
  BoxRareItemInfo& info = Model().dicRareInfo[key];
  info.RareItemRate = static_cast<float>(row->Rare) / static_cast<float>(row->Normal + row->Rare);
  Save();
  return &info;
}

float MergeOrderProxy::GetCurrentShowOrdersRareItemRate(int withoutOrderId) {
  int rare = 0, all = 0;
  for (const DRMergeOrder* order : lastShown_) {
    if (order->OrderId == withoutOrderId || !OrderTerms::IsOrderReady(*order)) continue;
    for (const std::string& configId : NeedsOf(*order)) {
      const DRMergeItem* item = ItemConfig::Get(configId);
      rare += item && item->Rare;
      ++all;
    }
  }
  return all == 0 ? 0 : static_cast<float>(rare) / static_cast<float>(all);
}

}  // namespace game
