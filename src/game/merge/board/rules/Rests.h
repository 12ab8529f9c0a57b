#pragma once

#include <cstdint>

#include "game/merge/board/records/MergeItemStatusModel.h"

/// Boxes rest after so many taps, and diamonds end a rest. The time of a bubble is kept in the same way. Seconds
/// throughout.
namespace game::Rests {

/// The rest that is due after the tap counted last; 0 for none.
int GetBoxCDTime(const MergeItemStatusModel& box);
/// What the whole running rest costs to skip; 0 when none runs.
int GetBoxCDSkipCost(const MergeItemStatusModel& box);
/// The same whether one runs or not.
int GetBoxCDNeedCost(const MergeItemStatusModel& box);

struct BoxClicks {
  int perCycle = 0;
  int left = 0;  ///< below 0 after the first cycle
};
BoxClicks GetBoxClickInfo(const MergeItemStatusModel& item);

/// Something was begun that its screen has not ended yet, although its time may be over.
bool IsItemCoolingDown(const MergeItemStatusModel& item);
/// It also has time left.
bool IsItemCoolingDownRuntime(const MergeItemStatusModel& item);
int64_t RestLeft(const MergeItemStatusModel& item);
/// For the one who ends it.
bool IsRestOver(MergeItemStatusModel& item);

/// Counts a tap that gave something. A cycle that was left alone for long begins anew. True when the box now rests.
bool CheckBoxCD(MergeItemStatusModel& box);
/// Begins a rest, whatever the taps say.
void StartCD(MergeItemStatusModel& box, int seconds);

/// Why a rest ended, as the records number it.
enum class CDEnd { None = -1, Diamonds = 1, Ad, Stamp, TimeOver, Free, Merged, Accelerator };
void EndCD(MergeItemStatusModel& box, CDEnd why);

}  // namespace game::Rests
