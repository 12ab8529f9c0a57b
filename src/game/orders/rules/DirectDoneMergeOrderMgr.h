#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Ref.h"
#include "game/orders/state/OrderRecords.h"

namespace game {

class MergeOrderProxy;
struct ShownOrder;

/// Makes orders for items that the player already has, so that a guest can be served at once. They are triggered by the
/// first visit of a day to a full board, by the energy spent, by a valuable order, or if too few recent orders could be
/// served right away. They come one at a time until these items are used up.
class DirectDoneMergeOrderMgr : public engine::Referable {
 public:
  explicit DirectDoneMergeOrderMgr(MergeOrderProxy& orders) : orders_(orders) {}

  void OnRegister();
  void OnEnterMergeScene();
  /// Call the first before the items and the reward of any order change hands, and the second afterwards.
  void OnOrderPrepareCommit(const ShownOrder& order);
  void OnOrderCommit(const ShownOrder& order, int value);

 private:
  using ConfigIds = std::vector<std::string>;

  bool IsOpened() const;
  DirectDoneOrderData& Data();
  void OnEnergyCost(int energy);
  void OnBoardItemDisappear(const std::string& configId);

  bool IsHighValueOrder(int value);
  bool AnyNewOneFits();
  void CheckHighValue(const ShownOrder& order, int value);
  void CheckHistory(const ShownOrder& order, int value);

  void Trigger(order_triger_type type, HeartOrderTrigger why = {});
  /// Returns false if no items are left for an order.
  bool ShowNextOrder();
  /// Returns items that the player can do without, oldest first. See SpareItems.cpp.
  ConfigIds GetBoardItemsForDirectDoneMergeOrder();

  MergeOrderProxy& orders_;
  ConfigIds inHand_;              ///< items of such an order while it is being served
  std::vector<int> shownBefore_;  ///< ids of the orders shown before the last one was served
  bool mayTriggerByDay_ = true;   ///< at most once per run
};

/// Returns the price of the player's next task in coins, or `otherwise` if there is none.
int NextTaskCost(int otherwise);

}  // namespace game
