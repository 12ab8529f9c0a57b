#pragma once

#include <string>

#include "game/data/rows/BoardRows.h"

/// What the table of items says about rewards from the server.
namespace game::DRExcelExtend {

/// Whether the item gives something without limit for a while.
bool HasInfiniteTag(const DRItem& item);
/// Returns whether `a` is listed before `b`: by their groups, then by their priorities.
bool SortServerItemData(const DRItem& a, const DRItem& b);
/// Writes an amount in the style of its row.
std::string AmountText(const DRItem& item, int count, bool onBanner = false);

}  // namespace game::DRExcelExtend
