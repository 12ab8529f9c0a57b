#pragma once

#include <string>
#include <string_view>

#include "game/analytics/records/Event.h"
#include "game/analytics/records/Facts.h"

namespace game::TLog {

/// The player came that far; his advertisers hear of it.
inline void Milestone(std::string_view name, int number) {
  Record(std::string(name) + AsText(number), {}, true);
}
inline bool OnFirstDay() {
  return Facts::Instance().Number("day_number") == 1;
}

}  // namespace game::TLog
