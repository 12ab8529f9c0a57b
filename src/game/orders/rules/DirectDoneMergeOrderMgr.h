#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Ref.h"
#include "game/orders/state/OrderRecords.h"

namespace game {

class MergeOrderProxy;
struct ShownOrder;

/// Makes orders of what the player has already, so that he can serve somebody at once: on the day's first visit to a
/// full counter, after so much energy, after a large order, and when too few orders could be served as they came. They
/// come one after the other, for as long as his old things last.
class DirectDoneMergeOrderMgr : public engine::Referable {
 public:
  explicit DirectDoneMergeOrderMgr(MergeOrderProxy& orders) : orders_(orders) {}

  void OnRegister();
  void OnEnterMergeScene();
  /// Before the things and the reward of any order change hands, and afterwards.
  void OnOrderPrepareCommit(const ShownOrder& order);
  void OnOrderCommit(const ShownOrder& order, int value);

 private:
  using ConfigIds = std::vector<std::string>;

  bool IsOpened() const;
  DirectDoneOrderData& Data();
  void OnEnergyCost(int energy);
  void OnBoardItemDisappear(const std::string& configId);

  bool IsHighValue(int value);
  bool AnyNewOneFits();
  void CheckHighValue(const ShownOrder& order, int value);
  void CheckHistory(const ShownOrder& order, int value);

  void Trigger(order_triger_type type, HeartOrderTrigger why = {});
  /// False when nothing is left for one.
  bool ShowNextOrder();
  /// What the player can do without, oldest first: FittingItems.cpp.
  ConfigIds GetBoardItemsForDirectDoneMergeOrder();

  MergeOrderProxy& orders_;
  ConfigIds inHand_;              ///< of such an order, while it is served
  std::vector<int> shownBefore_;  ///< before the last one was served
  bool mayTriggerByDay_ = true;   ///< once in each run
};

/// What the player's next task costs in coins; `otherwise` when there is none.
int NextTaskCost(int otherwise);

}  // namespace game
