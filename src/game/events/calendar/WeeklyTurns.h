#pragma once

#include "engine/base/run/DateTime.h"
#include "game/events/calendar/ActivityProcessData.h"

namespace game {

/// The calendar where no server has another one: each week brings an event, from Friday to Tuesday, in turns. It tells
/// of each the run of that day, or the next one.
ActivityProcessCfg WeeklyTurns(engine::DateTime day);

}  // namespace game
