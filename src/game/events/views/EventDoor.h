#pragma once

#include "game/events/state/BoardEvent.h"
#include "game/ui/HomeEntries.h"

namespace game {

/// The player taps on an event, at home or beside the guests: to its board, or first to what he has not yet been told.
void OpenEvent(const BoardEvent& event);
/// Something lies there for him.
bool IsWaitedFor(const BoardEvent& event);
/// Its button at home: there from the announcement to the end.
HomeEntry EntryOf(const BoardEvent& event);

}  // namespace game
