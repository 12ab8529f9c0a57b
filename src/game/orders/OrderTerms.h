#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/data/rows/OrderRows.h"

/// What an order asks for and pays. Some orders leave both to the rules, so always use these functions instead of
/// reading the columns directly.
namespace game::OrderTerms {

/// Returns the item ids, separated by commas. Where the rules have yet to choose them, they choose now, and keep to it:
/// ask IsOrderReady() first if that may be too early.
std::string GetNeedItemString(const DRMergeOrder& order);
/// Returns whether an order with this text leaves its items to the rules.
bool IsDynamicOrder(std::string_view needItems);
/// Returns false while the rules have yet to choose the order's items.
bool IsOrderReady(const DRMergeOrder& order);
int GetRewardCoin(const DRMergeOrder& order);
/// Returns the seconds until the time bonus ends. Below 1 if it has ended or there is none.
int64_t GetTimeRewardLeftSeconds(const DRMergeOrder& order);

/// Returns the whole row without quotation marks, as analytics expects it.
std::string GetDRMergeOrderJson(const DRMergeOrder& order);

}  // namespace game::OrderTerms
