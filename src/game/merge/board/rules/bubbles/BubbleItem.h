#pragma once

#include <string>

#include "game/merge/board/Board.h"
#include "game/merge/board/rules/Rests.h"

/// A thing in a bubble from its coming to its end: either it becomes the player's, or the bubble bursts with it.
namespace game::Bubbles {

/// Where it came from and what is special about it. One without a time is no bubble, but a present. None for a thing
/// that the table does not know.
ItemRecord MakeBubble(const MergeBubbleConfig& bubble, MergeItemSource source, TDGetSourceKey createdFrom,
                      const std::string& rate = "");

/// So long it stays: from the first film on that was seen for it, as long as it takes.
bool IsBubbleOver(MergeItemStatusModel& bubble);

/// The thing is the player's now.
void OpenBubble(Board& board, MergeItemStatusModel& bubble, Rests::CDEnd why);
/// The thing is gone. Often something small lies there instead.
void BurstBubble(Board& board, Board::Cell& cell, Rests::CDEnd why);

}  // namespace game::Bubbles
