#pragma once

#include <cstdint>

#include "game/merge/board/records/MergeItemStatusModel.h"

/// Boxes cool down after a number of taps, and diamonds end a cooldown. The lifetime of bubbles is stored in the same
/// fields. All times are in seconds.
namespace game::Cooldowns {

/// Returns the length of the cooldown due after the last counted tap, or 0 if none is due.
int GetBoxCDTime(const MergeItemStatusModel& box);
/// Returns the price for skipping the whole current cooldown, or 0 if there is none.
int GetBoxCDSkipCost(const MergeItemStatusModel& box);
/// Like GetBoxCDSkipCost(), whether or not the box is cooling down.
int GetBoxCDNeedCost(const MergeItemStatusModel& box);

struct BoxClicks {
  int perCycle = 0;
  int left = 0;  ///< negative after the first cycle
};
BoxClicks GetBoxClickInfo(const MergeItemStatusModel& item);

/// Returns whether a cooldown was started and not ended yet, even if its time is over.
bool IsItemCoolingDown(const MergeItemStatusModel& item);
/// Returns whether a cooldown has time left.
bool IsItemCoolingDownRuntime(const MergeItemStatusModel& item);
/// Returns the seconds left. No time runs for a bubble that waits for another ad.
int64_t GetCoolDownTime(const MergeItemStatusModel& item);
/// Returns whether the cooldown's time is over, and nothing holds it.
bool IsOver(const MergeItemStatusModel& item);
/// Call this regularly: if the clock was set back, the item's cooldown or work begins now. Returns whether it did.
bool CorrectStart(MergeItemStatusModel& item);

/// Counts a tap that gave something and starts a cooldown if one is due. An unfinished cycle is forgotten after a long
/// pause. Returns whether the box is cooling down now.
bool CheckBoxCD(MergeItemStatusModel& box);
/// Starts a cooldown regardless of the taps.
void StartCD(MergeItemStatusModel& box, int seconds);

/// Why a cooldown ended. Analytics uses these numbers.
enum class CDEnd { None = -1, Diamonds = 1, Ad, Stamp, TimeOver, Free, Merged, Accelerator };
void EndCD(MergeItemStatusModel& box, CDEnd why);

}  // namespace game::Cooldowns
