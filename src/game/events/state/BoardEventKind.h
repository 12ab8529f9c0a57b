#pragma once

#include "game/core/services/EventId.h"
#include "game/merge/board/PayReasons.h"
#include "game/merge/board/records/MergeItemType.h"

namespace game {

/// The constants in which events with a board differ. None of them changes the rules.
struct BoardEventKind {
  const char *proxy, *activity;  ///< names in the saved game and in the calendar
  int itemType;                  ///< the event's own items
  EventId changed;
  int mainForm, startForm;
  int rewardForm;                   ///< offers the unclaimed rewards of an ended run
  MergeItemSource merged, levelUp;  ///< recorded as the source of items: merges and level prizes
  PayReasons pays;
  const char *levelFact, *dayFact;  ///< names in analytics
};

}  // namespace game
