#include "game/orders/state/TinyOrders.h"

#include <algorithm>

#include "engine/base/run/Random.h"
#include "game/core/services/EventManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/orders/MergeOrderProxy.h"

namespace game {

void TinyOrders::AddTinyOrderTime(int64_t seconds) {
  orders_.Model().TinyOrderTimer += seconds;
  orders_.Save();
}

void TinyOrders::AddTinyOrderEnergyCost(int energy) {
  orders_.Model().TinyOrderEnergyCost += energy;
  orders_.Save();
}

void TinyOrders::ClearTinyOrderRecord() {
  orders_.Model().TinyOrderTimer = orders_.Model().TinyOrderEnergyCost = 0;
  orders_.Save();
  CountersReset();
}

void TinyOrders::OnTinyOrderDisplayed() {
  std::vector<TinyOrderData>& orders = orders_.Model().TinyOrders;
  if (!orders.empty() && orders.front().TryMarkDisplayed()) orders_.Save();
}

const TinyOrderData* TinyOrders::GetTinyOrder(int orderId) const {
  const std::vector<TinyOrderData>& orders = orders_.Model().TinyOrders;
  const auto found =
      std::find_if(orders.begin(), orders.end(), [=](const TinyOrderData& one) { return one.OrderId == orderId; });
  return found == orders.end() ? nullptr : &*found;
}

void TinyOrders::FinishTinyOrder() {
  std::vector<TinyOrderData>& orders = orders_.Model().TinyOrders;
  if (orders.empty()) return;
  EventManager::Instance().NotifyEvent(EventId::OrderDone, {orders.front().OrderId});
  orders.erase(orders.begin());
  orders_.Save();
}

int TinyOrders::GetTinyOrderRandomValue() {
  const Vector2Int range = DRCommonConfigHelper::GetTinyOrderValueRange();
  return engine::Random::Instance().Range(range.x, range.y);
}

}  // namespace game
