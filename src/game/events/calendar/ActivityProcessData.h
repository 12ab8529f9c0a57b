#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"

/// The calendar of timed events, as it is delivered.
namespace game {

/// Their names in it.
namespace ActivityConst {
constexpr const char* ActivityCatFeed = "ActivityCatFeed";
constexpr const char* ActivitySki = "ActivitySki";
constexpr const char* ActivityCoinMatch = "ActivityCoinMatch";
constexpr const char* ActivitySpring = "ActivitySpring";
}  // namespace ActivityConst

enum class ActivityMode {
  TimeDuration = 1,  ///< for each player from the moment on at which he may take part: "minutes"
  DateRange,         ///< for everybody at once: "2025/5/2-2025/5/6"
  DateWindow,        ///< who begins in time has so many minutes of his own: "2025/5/2-2025/5/6,4320"
};

struct ActivityProcessData {
  FIELDS((int, Id),  // of this run of the event; the next one has another
         (bool, Enable, true), (std::string, Name), (ActivityMode, Mode, ActivityMode::DateWindow),
         (std::string, Params), (int, ForecastMins, -1),  // so long before it is announced
         (int, CaseLevel, -1),                            // the merge level that a player needs for it
         (int, CaseTaskId, -1),                           // a task that he has paid
         (int, CaseActivityId, -1))                       // the run of an event that he has seen end
};

struct ActivityProcessCfg {
  FIELDS((std::vector<ActivityProcessData>, ActivityList))
};

}  // namespace game
