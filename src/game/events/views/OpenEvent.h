#pragma once

#include "game/events/state/BoardEvent.h"
#include "game/ui/HomeEntries.h"

namespace game {

/// Called when the player taps an event at home or beside the guests. Opens its board, or its announcement if it has
/// not begun.
void OpenEvent(const BoardEvent& event);
/// Whether something in the event waits for the player.
bool NeedsAttention(const BoardEvent& event);
/// Returns the event's button on the home page, which is shown from the announcement to the end.
HomeEntry EntryOf(const BoardEvent& event);

}  // namespace game
