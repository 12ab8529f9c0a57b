#pragma once

#include "game/merge/board/Results.h"

namespace game {

class MergeItem;
class MergeUI;

/// Responds to a tap on the selected item with a sound, a message and an effect.
void AnswerTap(MergeUI& screen, const MergeItemModel& cell, const TapResult& result);

/// Shows that a box gave an item, after a tap or by itself.
void ShowMade(MergeUI& screen, const MergeItem& box, const TapResult& made);

}  // namespace game
