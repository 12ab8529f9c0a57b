#include "game/ads/AdShowCounts.h"

#include "engine/base/run/DateTime.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"

namespace game {
namespace {

// Returns a name such as "1_31_2024_1003985".
std::string KeyOfToday(const std::string& adId) {
  const engine::DateTime::Calendar today = engine::DateTime::Now().ToCalendar();
  return engine::Format("{0}_{1}_{2}_{3}", today.month, today.day, today.year, adId);
}

}  // namespace

void AdShowCounts::SetAdShowCount(const std::string& adId) {
  const std::string key = KeyOfToday(adId);
  engine::Log::Info(key);
  engine::Preferences::Instance().SetInt(key, engine::Preferences::Instance().GetInt(key) + 1);
}

int AdShowCounts::GetAdShownCount(const std::string& adId) {
  return engine::Preferences::Instance().GetInt(KeyOfToday(adId));
}

}  // namespace game
