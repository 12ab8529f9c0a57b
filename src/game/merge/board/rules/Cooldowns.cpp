/*
 * Derives from a box's tap count which cooldown is due and what skipping it costs, and runs that
 * cooldown. A tap enters through CheckBoxCD(), which counts it, asks GetBoxCDTime() and calls
 * StartCD(); EndCD() closes the cooldown again. All state is kept in the item: boxClickTimes
 * selects the entry in the row's lists, while itemCDStartTime and itemTotalCD tell whether a
 * cooldown runs. As the price is worked out anew from the tap count, a count changed before
 * EndCD() changes what is reported.
 */
#include "game/merge/board/rules/Cooldowns.h"

#include <algorithm>
#include <cmath>

#include "game/analytics/events/BoardEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Prices.h"
#include "game/player/profile/UserProxy.h"

namespace game::Cooldowns {
namespace {

// Returns whether the box cools down only once, after its first tap, instead of in cycles.
bool CoolsDownAfterFirstTap(const MergeItemStatusModel& box) {
  constexpr int kSplittingLevel = 6;
  return box.itemType == MergeItemType::TreasureBox || box.itemType == MergeItemType::MagicHat ||
         (box.itemType == MergeItemType::Jewelry && box.itemLevel == kSplittingLevel);
}

// Returns whether the box cools down even at low merge levels, at which other boxes don't.
bool CoolsDownAtAnyLevel(const MergeItemStatusModel& box) {
  return CoolsDownAfterFirstTap(box) || box.itemType == MergeItemType::InfiniteEnergyChest;
}

int FirstOf(const std::vector<int>& list) {
  return list.empty() ? 0 : list.front();
}

int CyclesOf(const DRMergeBox& row, const MergeItemStatusModel& box) {
  // With a ClickCD of 10, 25 taps make 2 finished cycles. The check also avoids a division by
  // zero.
  return row.ClickCD > 0 ? box.boxClickTimes / row.ClickCD : 0;
}

// Returns the list's value for the last finished cycle, starting over at the end of the list.
int OfCycle(const std::vector<int>& list, int cycles) {
  // Cycles count from 1: with three values, cycle 3 takes the last one and cycle 4 the first
  // again, as (4 - 1) % 3 is 0. Cycle 0 must be caught before, because -1 would turn into a huge
  // unsigned index.
  return cycles < 1 || list.empty() ? 0 : list[(cycles - 1) % list.size()];
}

bool HasCycles(const DRMergeBox* row) {
  return row && row->ClickCD > 0 && !row->CDTime.empty();
}

// Returns the seconds after which an unfinished cycle is forgotten, or 0 for never.
int SecondsUntilForgotten(int type) {
  if (type == MergeItemType::MagicHat) return 0;
  return type == MergeItemType::InfiniteEnergyChest ? 4 * TimeUtils::HourSeconds : 30 * TimeUtils::MinuteSeconds;
}

void ForgetOldCycle(MergeItemStatusModel& box, const DRMergeBox& row) {
  const int limit = SecondsUntilForgotten(box.itemType);
  if (row.ClickCD < 1 || limit == 0) return;
  // Takes off the taps of the unfinished cycle alone: with a ClickCD of 10, 27 taps become 20. The
  // finished cycles stay, so the box keeps its place in the list of cooldowns.
  if (TimeUtils::TimePassed(box.lastBoxClickTime) > limit) box.boxClickTimes -= box.boxClickTimes % row.ClickCD;
}

bool AreCooldownsUnlocked() {
  return User().MergeLevel() >= DRCommonConfigHelper::FirstLevelWithCooldowns();
}

// How often the box has cooled down, and how often it has been through its list of cooldowns, for analytics.
struct CooldownCount {
  int times = 0, level = 0;
  CooldownCount(const DRMergeBox& row, const MergeItemStatusModel& box) : times(CyclesOf(row, box)) {
    // With three cooldowns, cycles 1 to 3 give level 0 and cycle 4 gives 1. The cast keeps the
    // division signed, which matters while times is 0.
    if (!row.CDTime.empty()) level = (times - 1) / static_cast<int>(row.CDTime.size());
  }
};

}  // namespace

int GetBoxCDTime(const MergeItemStatusModel& box) {
  constexpr int kHatSeconds = 1800;
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (CoolsDownAfterFirstTap(box)) {
    // Exactly the first tap counts; before it and from the second tap on, nothing is due. The hat
    // has a fixed time and needs no row for it.
    if (box.boxClickTimes != 1) return 0;
    return box.itemType == MergeItemType::MagicHat ? kHatSeconds : row ? FirstOf(row->CDTime) : 0;
  }
  // HasCycles() must come first, as it rules out a missing row and a modulo by zero. A box without
  // taps passes this line too, but then has 0 cycles, for which OfCycle() returns 0.
  if (!HasCycles(row) || box.boxClickTimes % row->ClickCD != 0) return 0;
  return OfCycle(row->CDTime, CyclesOf(*row, box));
}

int GetBoxCDNeedCost(const MergeItemStatusModel& box) {
  constexpr int kHatPrice = 20;
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (box.boxClickTimes == 1) {
    if (box.itemType == MergeItemType::MagicHat) return kHatPrice;
    if (box.itemType == MergeItemType::TreasureBox) return row ? FirstOf(row->SkipCDDiamond) : 0;
  }
  return HasCycles(row) ? OfCycle(row->SkipCDDiamond, CyclesOf(*row, box)) : 0;
}

int GetBoxCDSkipCost(const MergeItemStatusModel& box) {
  const bool isFirstTapKind = box.itemType == MergeItemType::MagicHat || box.itemType == MergeItemType::TreasureBox;
  // For the first two kinds the tap count alone decides; other boxes need a cooldown that was
  // started.
  const bool runs = isFirstTapKind ? box.boxClickTimes == 1 : IsItemCoolingDown(box);
  return runs ? GetBoxCDNeedCost(box) : 0;
}

BoxClicks GetBoxClickInfo(const MergeItemStatusModel& item) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(item);
  if (!row) return {};
  const int perCycle = row->ClickCD > 0 ? row->ClickCD : row->Life;
  return {perCycle, perCycle - item.boxClickTimes};
}

// ---- the running cooldown

bool IsItemCoolingDown(const MergeItemStatusModel& item) {
  // EndCD() resets the start but leaves itemTotalCD as it is, so the length alone doesn't tell
  // whether a cooldown runs.
  return item.itemTotalCD >= 1 && item.itemCDStartTime > TimeUtils::kNever;
}

int64_t GetCoolDownTime(const MergeItemStatusModel& item) {
  const bool waitsForAd = item.BubbleData.ADWatchCount > 0;
  if (!IsItemCoolingDown(item) || waitsForAd) return 0;
  // While the holder of this value exists, the time left stands still at it. Once the holder is
  // gone, the clock counts from the start time again.
  const auto held = item.heldAt.lock();
  return held ? *held : TimeUtils::TimeLeft(item.itemCDStartTime, item.itemTotalCD);
}

bool IsOver(const MergeItemStatusModel& item) {
  // No time left is not enough: an item without a cooldown must not count as over, nor one that is
  // held.
  return IsItemCoolingDown(item) && item.heldAt.expired() &&
         TimeUtils::TimeLeft(item.itemCDStartTime, item.itemTotalCD) == 0;
}

bool CorrectStart(MergeItemStatusModel& item) {
  bool changed = false;
  for (sys_seconds* start : {&item.itemCDStartTime, &item.processingStartTime}) {
    const sys_seconds corrected = TimeUtils::Corrected(*start);
    // Stores the corrected time and compares it with the old one. As |= doesn't stop early, both
    // starts are corrected even if the first one changed.
    changed |= std::exchange(*start, corrected) != corrected;
  }
  return changed;
}

bool IsItemCoolingDownRuntime(const MergeItemStatusModel& item) {
  return GetCoolDownTime(item) > 0;
}

bool CheckBoxCD(MergeItemStatusModel& box) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (DataTableUtils::IsConfigNull(row, box.itemType, box.itemLevel)) return false;
  // This must come before the new tap is counted and lastBoxClickTime is overwritten, since the
  // pause is measured from the tap before. It also can't make a finished cooldown due again: 27
  // taps become 20, then 21.
  ForgetOldCycle(box, *row);
  ++box.boxClickTimes;
  box.lastBoxClickTime = TimeUtils::GetTimeStampSeconds();
  const int seconds = GetBoxCDTime(box);
  // The tap stays counted even if the player's level is too low for cooldowns, so the cycles go on
  // from there later.
  if (seconds < 1 || !(CoolsDownAtAnyLevel(box) || AreCooldownsUnlocked())) return false;
  StartCD(box, seconds);
  return true;
}

void StartCD(MergeItemStatusModel& box, int seconds) {
  box.itemTotalCD = seconds;
  box.itemCDStartTime = TimeUtils::GetTimeStampSeconds();
  // A new id for each cooldown links its start and end in the records.
  box.CDGuid = engine::NewGuid();
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  // Without a box row the cooldown still runs but isn't reported.
  if (!row) return;
  const CooldownCount count(*row, box);
  TLog::CdFeatureStart(row->ConfigId, seconds, GetBoxCDNeedCost(box), count.level, count.times, box.CDGuid);
}

void EndCD(MergeItemStatusModel& box, CDEnd why) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  // The report must be made before the fields are reset below, because it reads the start time and
  // the id. An item without a row or a running cooldown is just reset.
  if (row && IsItemCoolingDown(box)) {
    const CooldownCount count(*row, box);
    TLog::CoolDown report{.configId = row->ConfigId, .total = box.itemTotalCD, .left = GetCoolDownTime(box)};
    report.price = GetBoxCDNeedCost(box);
    report.gemCost = Prices::GetBoxLeftNeedCost(report.left, report.total, report.price);
    report.result = static_cast<int>(why);
    report.level = count.level;
    report.times = count.times;
    report.uniqueId = box.CDGuid;
    TLog::CdFeature(report);
  }
  box.itemCDStartTime = TimeUtils::kNever;
  box.CDGuid.clear();
}

}  // namespace game::Cooldowns
