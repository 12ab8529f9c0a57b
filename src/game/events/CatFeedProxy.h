#pragma once

namespace game {

struct MergeOrderItemData;

/// The event in which the player feeds a cat.
class CatFeedProxy {
 public:
  /// Lets an order pay food besides: now and then, or with `force` for sure. Nothing while no cat is hungry.
  static void CreateExCatFoodOnOrder(MergeOrderItemData& order, bool force);
};

}  // namespace game
