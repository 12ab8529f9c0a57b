#pragma once

#include <vector>

#include "game/analytics/records/EventParts.h"
#include "game/events/state/ActivityBoardProxy.h"

namespace game {

/// The texts and analytics events in which Snow Day and First Spring Day differ.
struct ActivityWords {
  // Keys of texts
  const char *wellDone, *end;
  void (*report)(EventMessage message, int day);
  void (*reportLeftRewards)(const std::vector<TLog::Asset>& rewards);

  static const ActivityWords& Of(const ActivityBoardProxy& event);
};

}  // namespace game
