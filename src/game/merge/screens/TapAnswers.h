#pragma once

#include "game/merge/board/Results.h"

namespace game {

class MergeUI;

/// What the player hears, reads and sees of a tap on a thing that was chosen before.
void AnswerTap(const MergeUI& screen, const MergeItemModel& cell, const TapResult& result);

}  // namespace game
