#pragma once

#include <string>
#include <string_view>

#include "game/analytics/records/Event.h"
#include "game/analytics/records/Facts.h"

namespace game::TLog {

/// Records that the player has reached a milestone, such as "level_10".
inline void Milestone(std::string_view name, int number) {
  Record(std::string(name) + AsText(number), {}, true);
}
inline bool OnFirstDay() {
  return Facts::Instance().Number("day_number") == 1;
}

}  // namespace game::TLog
