#pragma once

#include <optional>
#include <string>

#include "engine/base/text/Json.h"

namespace game {

/// What is special about an item that floats in a bubble.
struct MergeBubbleConfig {
  enum class BubbleType { Default, Must, First, Guide, Lucky = 20, Sky = 30 };
  BubbleType TypeOf() const { return type; }

  FIELDS((std::string, id),                                // of the item inside
         (int, cd),                                        // seconds until it bursts
         (float, rate),                                    // the chance by which it came
         (BubbleType, type), (int, ADWatchCount),          // ads seen for it so far
         (float, DiamondPriceDiscountByType, 1),           // times the price
         (std::optional<std::string>, finish_order_id),    // the order that brought it
         (std::optional<std::string>, merge_result_item),  // the merge that brought it
         (int, IPUExpGroup), (engine::WriteOnly<&MergeBubbleConfig::TypeOf>, Type))
};

}  // namespace game
