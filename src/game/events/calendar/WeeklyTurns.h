#pragma once

#include "engine/base/run/DateTime.h"
#include "game/events/calendar/ActivityProcessData.h"

namespace game {

/// Returns the calendar that is used if the server sends none. The events take turns, one each week from Friday to
/// Monday. For each event it lists the run that is on at `day`, or the next one.
ActivityProcessCfg WeeklyTurns(engine::DateTime day);

}  // namespace game
