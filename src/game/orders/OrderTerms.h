#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/data/rows/OrderRows.h"

/// What an order asks for and pays. Some leave both to the rules: what has a function here is never read from its
/// column.
namespace game::OrderTerms {

/// The ids of the items, parted by commas.
std::string GetNeedItemString(const DRMergeOrder& order);
/// An order with such a text leaves its items to the rules.
bool IsDynamicOrder(std::string_view needItems);
/// False until the rules have found its items.
bool IsOrderReady(const DRMergeOrder& order);
int GetRewardCoin(const DRMergeOrder& order);
/// Until its time bonus ends; below 1 when it has, or when there is none.
int64_t GetTimeRewardLeftSeconds(const DRMergeOrder& order);

/// The whole row without a quotation mark, as the records have it.
std::string GetDRMergeOrderJson(const DRMergeOrder& order);

}  // namespace game::OrderTerms
