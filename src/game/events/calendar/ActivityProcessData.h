#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"

/// The calendar of timed events, as the server delivers it.
namespace game {

/// Names of the events in the calendar.
namespace ActivityConst {
constexpr const char* ActivityCatFeed = "ActivityCatFeed";
constexpr const char* ActivitySki = "ActivitySki";
constexpr const char* ActivityCoinMatch = "ActivityCoinMatch";
constexpr const char* ActivitySpring = "ActivitySpring";
}  // namespace ActivityConst

enum class ActivityMode {
  TimeDuration = 1,  ///< for so many minutes from when a player may first take part: "2880"
  DateRange,         ///< on the same days for everybody: "2025/5/2-2025/5/6"
  DateWindow,        ///< for so many minutes from when a player begins within these days: "2025/5/2-2025/5/6,4320"
};

struct ActivityProcessData {
  FIELDS((int, Id),  // of this run; each run of an event has another
         (bool, Enable, true), (std::string, Name), (ActivityMode, Mode, ActivityMode::DateWindow),
         (std::string, Params), (int, ForecastMins, -1),  // how long before its start it is announced
         (int, CaseLevel, -1),                            // merge level that the player needs
         (int, CaseTaskId, -1),                           // task that the player must have paid
         (int, CaseActivityId, -1))                       // run of an event that the player must have seen end
};

struct ActivityProcessCfg {
  FIELDS((std::vector<ActivityProcessData>, ActivityList))
};

}  // namespace game
