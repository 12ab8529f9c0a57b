#include "game/analytics/health/UsageAnalytics.h"

#include <utility>

#include "engine/store/Preferences.h"
#include "game/analytics/Usage.h"

namespace game::UsageAnalytics {

void Record(std::string_view path, Properties properties) {
  properties["game_level"] = AsText(engine::Preferences::Instance().GetInt("next_level", 1) - 1);
  Usage::Record(path, std::move(properties));
}

}  // namespace game::UsageAnalytics
