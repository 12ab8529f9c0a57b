#include <algorithm>

#include "engine/base/run/Clock.h"
#include "game/orders/MergeOrderProxy.h"

/// What time and energy do to orders: a quick hand earns more, and who plays for long gets a tiny one.
namespace game {

int64_t MergeOrderProxy::GetTimeRewardLeftSeconds(const DRMergeOrder& order) {
  const MergeOrderItemData* saved = GetOrderData(order.OrderId);
  if (!saved || order.TimeLimit < 1 || order.LimitTimeReward.empty()) return 0;
  const int64_t passed = (engine::DateTime::Now().ticks - saved->CreateTime.ticks) / engine::kTicksPerSecond;
  return std::min<int64_t>(order.TimeLimit - passed, order.TimeLimit);
}

void MergeOrderProxy::AddTinyOrderTime(int64_t seconds) {
  Model().TinyOrderTimer += seconds;
  Save();
}

void MergeOrderProxy::AddTinyOrderEnergyCost(int energy) {
  Model().TinyOrderEnergyCost += energy;
  Save();
}

void MergeOrderProxy::ClearTinyOrderRecord() {
  Model().TinyOrderTimer = Model().TinyOrderEnergyCost = 0;
  Save();
}

}  // namespace game
