#pragma once

#include <optional>
#include <string>

#include "engine/base/text/Json.h"

namespace game {

/// The properties of a bubble that holds an item.
struct MergeBubbleConfig {
  enum class BubbleType { Default, Must, First, Guide, Lucky = 20, Sky = 30 };
  BubbleType TypeOf() const { return type; }

  FIELDS((std::string, id),                                // config id of the item inside
         (int, cd),                                        // seconds until it bursts
         (float, rate),                                    // the probability with which it appeared
         (BubbleType, type), (int, ADWatchCount),          // ads watched for it so far
         (float, DiamondPriceDiscountByType, 1),           // factor on its price
         (std::optional<std::string>, finish_order_id),    // the order that it came from
         (std::optional<std::string>, merge_result_item),  // the merge that it came from
         (int, IPUExpGroup), (engine::WriteOnly<&MergeBubbleConfig::TypeOf>, Type))
};

}  // namespace game
