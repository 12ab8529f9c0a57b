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

sys_seconds StoredTime(const char* preference) {
  return engine::ParseOr(engine::Preferences::Instance().GetString(preference), sys_seconds());
}

void Log(std::string_view text) {
  engine::Log::Info("JLAdManager_BackupAd_FallbackHandler " + std::string(text));
}

bool Refuse(std::string_view why) {
  Log(why);
  return false;
}

}  // namespace

bool ShouldFallbackAdError() {
  const ServerTime& time = ServerTime::Instance();
  if (!time.SyncServerDataSuccess()) return Refuse("Server time not sync");
  const sys_seconds now = *time.GetServerTimeStamp();
  const int64_t since = (now - LastFallbackTime()).count();
  if (since < IntervalConfig()) {
    return Refuse(engine::Format("Fallback time interval not reach {0} < {1}", since, IntervalConfig()));
  }
  if (const int today = GetDailyCount(); today >= DailyCountLimit()) {
    return Refuse(engine::Format("Fallback count limit reach {0} >= {1}", today, DailyCountLimit()));
  }
  SetLastFallbackTime(now);
  AddDailyCount();
  return true;
}

sys_seconds LastFallbackTime() {
  return StoredTime(kLast);
}

void SetLastFallbackTime(sys_seconds time) {
  engine::Preferences::Instance().SetString(kLast, engine::ToText(time));
}

int GetDailyCount() {
  const engine::Clock& clock = engine::Clock::Instance();
  const sys_seconds now = ServerTime::Instance().GetServerOrLocalTimeStamp();
  if (!TimeUtils::IsSameDay(clock.LocalAt(StoredTime(kDay)), clock.LocalAt(now))) {
    Log("auto reset daily count");
    ResetDailyCount();
  }
  return engine::Preferences::Instance().GetInt(kCount);
}

void AddDailyCount() {
  const int today = GetDailyCount();
  engine::Preferences::Instance().SetString(kDay, engine::ToText(ServerTime::Instance().GetServerOrLocalTimeStamp()));
  engine::Preferences::Instance().SetInt(kCount, today + 1);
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
