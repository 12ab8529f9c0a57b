#include "game/orders/OrderTerms.h"

#include "engine/base/run/Clock.h"
#include "engine/base/text/Json.h"
#include "engine/base/text/Text.h"
#include "game/core/utils/TimeUtils.h"
#include "game/orders/MergeOrderProxy.h"

namespace game::OrderTerms {

std::string GetNeedItemString(const DRMergeOrder& order) {
  return IsDynamicOrder(order.NeedItemsStr) ? Orders().Dynamic().GetDynamicOrderNeedItemString(order)
                                            : order.NeedItemsStr;
}

bool IsDynamicOrder(std::string_view needItems) {
  return needItems.empty() || engine::Lower(needItems) == "auto";
}

bool IsOrderReady(const DRMergeOrder& order) {
  return !IsDynamicOrder(order.NeedItemsStr) || Orders().Dynamic().HashDynamicInfo(order.OrderId);
}

int GetRewardCoin(const DRMergeOrder& order) {
  return order.RewardCoin >= 0 ? order.RewardCoin : Orders().Dynamic().GetRewardCoin(order);
}

int64_t GetTimeRewardLeftSeconds(const DRMergeOrder& order) {
  MergeOrderItemData* saved = Orders().GetOrderData(order.OrderId);
  if (!saved || order.TimeLimit < 1 || order.LimitTimeReward.empty()) return 0;
  const engine::DateTime now = engine::DateTime::Now();
  saved->CreateTime = std::min(saved->CreateTime, now);  // the clock may have been ahead
  return order.TimeLimit - (now.ticks - saved->CreateTime.ticks) / engine::kTicksPerSecond;
}

std::string GetDRMergeOrderJson(const DRMergeOrder& order) {
  constexpr std::string_view kEmpty = "\"\"";
  std::string json = engine::ToJson(order);
  for (size_t at = json.find(kEmpty); at != json.npos; at = json.find(kEmpty, at)) json.replace(at, 2, "NULL");
  std::erase_if(json, [](char letter) { return letter == '\\' || letter == '"'; });
  return json;
}

}  // namespace game::OrderTerms
