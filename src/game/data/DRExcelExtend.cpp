/*
 * Answers three questions about an item row: whether it runs without limit for a while, where it
 * is listed, and how its amount is written. The functions keep no state and work from the row and
 * their arguments.
 */
#include "game/data/DRExcelExtend.h"

#include <tuple>

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

bool DRExcelExtend::HasInfiniteTag(const DRItem& item) {
  constexpr int kForAWhile = 2, kEnergy = 101;
  return item.Type == kForAWhile && item.Id != kEnergy;
}

bool DRExcelExtend::SortServerItemData(const DRItem& a, const DRItem& b) {
  // The priority counts only within a group: group 1 with priority 9 comes before group 2 with
  // priority 1.
  return std::tie(a.Group, a.Priority) < std::tie(b.Group, b.Priority);
}

std::string DRExcelExtend::AmountText(const DRItem& item, int count, bool onBanner) {
  enum Style { More = 1, Times, Moves, Length, Plain };
  constexpr int kThreeMoves = 13, kFiveMoves = 14;
  switch (item.Style) {
    case More:
      return engine::Format(onBanner ? "{0}" : "+{0}", count);
    case Times:
      return engine::Format("x{0}", count);
    case Moves:
      // The text depends on the id alone; the count is ignored.
      return item.Id == kThreeMoves ? "3 moves" : item.Id == kFiveMoves ? "5 moves" : "";
    case Length:
      return TimeUtils::DurationText(count);
    case Plain:
      return engine::ToText(count);
  }
  return "";
}

}  // namespace game
