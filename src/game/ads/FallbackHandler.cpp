#include "game/ads/FallbackHandler.h"

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/net/ServerTime.h"

namespace game::FallbackHandler {
namespace {

constexpr const char *kLast = "FallbackHandler_lastFallbackTime", *kDay = "FallbackHandler_daily",
                     *kCount = "FallbackHandler_dailyCount";

int64_t StoredTime(const char* preference) {
  return engine::ParseOr<int64_t>(engine::Preferences::Instance().GetString(preference), 0);
}

int64_t LocalDay(int64_t unixSeconds) {
  constexpr int64_t kTicksPerDay = 24 * 3600 * engine::kTicksPerSecond;
  return engine::Clock::Instance().LocalTicksAt(unixSeconds * 1000) / kTicksPerDay;
}

bool Refuse(std::string_view why) {
  engine::Log::Info("No reward without an ad: " + std::string(why));
  return false;
}

}  // namespace

bool ShouldFallbackAdError() {
  const ServerTime& time = ServerTime::Instance();
  if (!time.SyncServerDataSuccess()) return Refuse("the server's time is not known yet");
  const int64_t now = time.GetServerTimeStamp(), since = now - LastFallbackTime();
  if (since < IntervalConfig()) return Refuse(engine::Format("the last one was {0} s ago", since));
  const int today = GetDailyCount();
  if (today >= DailyCountLimit()) return Refuse(engine::Format("today's limit is reached, with {0}", today));
  SetLastFallbackTime(now);
  engine::Preferences::Instance().SetString(kDay, engine::ToText(now));
  engine::Preferences::Instance().SetInt(kCount, today + 1);
  return true;
}

int64_t LastFallbackTime() {
  return StoredTime(kLast);
}

void SetLastFallbackTime(int64_t time) {
  engine::Preferences::Instance().SetString(kLast, engine::ToText(time));
}

int GetDailyCount() {
  const int64_t now = ServerTime::Instance().GetServerOrLocalTimeStamp();
  return LocalDay(StoredTime(kDay)) == LocalDay(now) ? engine::Preferences::Instance().GetInt(kCount) : 0;
}

void ResetDailyCount() {
  engine::Preferences::Instance().SetInt(kCount, 0);
}

int IntervalConfig() {
  return ABTestHelper::Instance().GetEzParamValue("no_ad_reward_time_interval", 300);
}

int DailyCountLimit() {
  return ABTestHelper::Instance().GetEzParamValue("no_ad_reward_limit", 10);
}

}  // namespace game::FallbackHandler
