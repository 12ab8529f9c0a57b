#pragma once

#include <vector>

#include "game/analytics/records/EventParts.h"
#include "game/events/state/ActivityBoardProxy.h"

namespace game {

/// What Snow Day and First Spring Day each say in their own words: to the player, by the keys of texts, and to the
/// records.
struct ActivityWords {
  const char *wellDone, *end;
  void (*told)(EventMessage message, int day);
  void (*gotLeft)(const std::vector<TLog::Asset>& rewards);

  static const ActivityWords& Of(const ActivityBoardProxy& event);
};

}  // namespace game
