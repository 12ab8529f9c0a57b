/*
 * Connects the order proxy with the board, the player hooks, the facts and the snapshots, which
 * then query orders or report events through callbacks. Most callbacks read the model or the line
 * at the moment of the call, so their answers follow later changes. They hold a pointer to the
 * proxy, which therefore has to stay alive as long as they can be called.
 */
#include <algorithm>

#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Snapshot.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/MainBoard.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderMessages.h"
#include "game/orders/OrderTerms.h"

// Gives other rooms access to the orders.
namespace game {
namespace {

std::vector<std::string> ConfigIdsOf(const std::vector<OrderRewardItemData>& items) {
  std::vector<std::string> ids;
  for (const OrderRewardItemData& item : items) ids.push_back(item.ConfigId);
  return ids;
}

// Copies the ids, so that users of the hook don't depend on the rows or on the list of shown
// orders.
std::vector<int> IdsOf(const MergeOrderProxy::Rows& orders) {
  std::vector<int> ids;
  for (const DRMergeOrder* order : orders) ids.push_back(order->OrderId);
  return ids;
}

}  // namespace

void MergeOrderProxy::FillHooks() {
  BoardHooks& board = BoardHooks::Instance();
  board.WaitingRewards = [this] { return ConfigIdsOf(Model().OrderReward); };
  board.ShownOrders = [this] { return IdsOf(line_.LastShowOrders()); };
  board.MaxFinishOrderId = [this] { return MaxFinishOrderId(); };
  board.NeededItems = [this] { return line_.GetOrderNeedItems(); };
  board.NeededByMainOrders = [this] { return line_.GetMainOrderNeedItems(); };
  board.ItemMade.Add(engine::On<&OpenedOrders::CheckTempOrder>(&opened_));
  board.PreOrderMayBeShown.Add(engine::On<&PreOrders::CreatePreOrder>(&newItemOrders_));
  board.EnergySpent.Add(engine::On<&TinyOrders::AddTinyOrderEnergyCost>(&tinyOrders_));
  // This runs once, right here, and covers the orders that are already done by now.
  for (const DRMergeOrder* order : Table()) {
    // Reading the needs of an order that has none yet would draw them.
    if (!IsOrderDone(order->OrderId) || !OrderTerms::IsOrderReady(*order)) continue;
    for (const std::string& configId : NeedsOf(*order)) MainBoard::Instance().AddShownInOrders(configId);
  }
  PlayerHooks::Instance().AddOrderReward = [this](const ItemGift& gift) { AddOrderReward(gift); };

  Facts& facts = Facts::Instance();
  facts.Provide("max_order_id", [this] { return MaxFinishOrderId(); });
  facts.Provide("max_order_show", [this] { return MaxShowOrderId(); });
  facts.Provide("order_sorting", [this] { return Model().FinishOrderCount; });
  SnapShotManager& snapshots = SnapShotManager::Instance();
  snapshots.RealOrders = [this] { return line_.GetRealOrderIdList(); };
  snapshots.AddSource([this](Snapshot& snapshot) {
    // The result is ignored: the call is made so that LastShowOrders() gets filled.
    if (line_.LastShowOrders().empty()) line_.GetCurrentShowOrderItems();  // the player has not been here in this run
    // Both lists are converted to the same type, so one loop can append them, with the tiny orders
    // last.
    for (const auto& orders :
         {OrderMessages::Convert(line_.LastShowOrders()), OrderMessages::Convert(Model().TinyOrders)}) {
      snapshot.orders.insert(snapshot.orders.end(), orders.begin(), orders.end());
    }
  });
}

}  // namespace game
