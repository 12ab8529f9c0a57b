#pragma once

#include <string>

#include "game/merge/board/Board.h"
#include "game/merge/board/rules/Cooldowns.h"

/// The life of an item in a bubble: either the player gets it, or the bubble bursts and the item is lost.
namespace game::Bubbles {

/// Creates an item in a bubble. Without a duration it is no bubble but a gift. Returns nullptr if the table doesn't
/// know the item.
ItemRecord MakeBubble(const MergeBubbleConfig& bubble, MergeItemSource source, TDGetSourceKey createdFrom,
                      const std::string& rate = "");

/// Returns whether the bubble's time is up. Once the player has watched the first of several ads, it never is.
bool IsBubbleOver(const MergeItemStatusModel& bubble);

/// Gives the item to the player.
void OpenBubble(Board& board, MergeItemStatusModel& bubble, Cooldowns::CDEnd why);
/// Removes the item. Often something small is left in its place.
void CreateEnergyOrCoinAfterBubbleCD(Board& board, Board::Cell& cell, Cooldowns::CDEnd why);

}  // namespace game::Bubbles
