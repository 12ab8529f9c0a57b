#pragma once

#include "game/core/services/EventId.h"
#include "game/merge/board/PayReasons.h"
#include "game/merge/board/records/MergeItemType.h"

namespace game {

/// What makes one event with a board differ from the next. None of it changes how they are played.
struct BoardEventKind {
  const char *proxy, *activity;  ///< the name under which it is saved, and that in the calendar
  int itemType;                  ///< of its own things
  EventId changed;
  int mainForm, startForm;
  int rewardForm;                   ///< for what was left at the end
  MergeItemSource merged, levelUp;  ///< what gave a thing: a merge on its board, or one of its levels
  PayReasons pays;
  const char *levelFact, *dayFact;  ///< what the records call them
};

}  // namespace game
