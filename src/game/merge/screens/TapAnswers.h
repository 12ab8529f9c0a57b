#pragma once

#include "game/merge/board/Results.h"

namespace game {

class MergeItem;
class MergeUI;

/// What the player hears, reads and sees of a tap on a thing that was chosen before.
void AnswerTap(MergeUI& screen, const MergeItemModel& cell, const TapResult& result);

/// A box has given something, on a tap or by itself.
void ShowMade(MergeUI& screen, const MergeItem& box, const TapResult& made);

}  // namespace game
