#include "game/ads/reports/AdRevenue.h"

#include <utility>

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "framework/outside/Outside.h"
#include "game/analytics/TLog.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Event.h"
#include "game/analytics/records/Fields.h"
#include "game/core/utils/TimeUtils.h"

namespace game {
namespace {

using framework::AdFormat;
using framework::Outside;

void Emit(const std::string& event, const Properties& properties) {
  Outside::Instance().Analytics().Emit(framework::Analytics::Sink::Service, event, ToFields(properties));
}

// Collects revenue and reports it once it reaches a cent.
void AddToTotal(float revenue) {
  constexpr const char* kUnreported = "Data_TaichiTroasCache";
  constexpr float kMin = 0.01f;
  engine::Settings& settings = engine::Settings::Instance();
  const float total = settings.GetFloat(kUnreported) + revenue;
  settings.SetFloat(kUnreported, total < kMin ? total : 0);
  if (total < kMin) return;
  const Properties properties{{"value", AsText(total)}, {"currency", "USD"}};
  Emit("Total_Ads_Revenue_001", properties);
  Emit("Total_Ads_Revenue_002", properties);
  TLog::Add("Total_Ads_Revenue_001", {"value", AsText(total), "currency", "USD"});
}

// Adds to the player's revenue of the day. Each threshold, which only the top 10 to 50 per cent of players reach, is
// reported once a day.
void AddToDay(float revenue) {
  constexpr const char *kRevenueToday = "TaichitCPAOnedayAdRevenueCache", *kDay = "TaichitCPAOnedayAdRevenueDay";
  ABTestHelper& tests = ABTestHelper::Instance();
  if (!tests.LogFirebaseTCPA()) return;
  const std::pair<int, float> steps[] = {{50, tests.ValveFirebaseOneDayRevenueTop50()},
                                         {40, tests.ValveFirebaseOneDayRevenueTop40()},
                                         {30, tests.ValveFirebaseOneDayRevenueTop30()},
                                         {20, tests.ValveFirebaseOneDayRevenueTop20()},
                                         {10, tests.ValveFirebaseOneDayRevenueTop10()}};
  engine::Preferences& saved = engine::Preferences::Instance();
  const bool isNewDay = TimeUtils::IsNewDay(engine::ParseOr(saved.GetString(kDay), sys_seconds()));
  if (isNewDay) saved.SetString(kDay, engine::ToText(TimeUtils::GetTimeStampSeconds()));
  const float before = isNewDay ? 0 : saved.GetFloat(kRevenueToday), now = before + revenue;
  saved.SetFloat(kRevenueToday, now);
  for (const auto& [percent, step] : steps) {
    if (before >= step || now < step) continue;
    Emit(engine::Format("AdLTV_OneDay_Top{0}Percent", percent), {{"value", AsText(step)}, {"currency", "USD"}});
  }
}

}  // namespace

void ReportAdRevenue(const framework::AdEvent& ad, const std::string& placement) {
  const bool rewarded = ad.unit.format == AdFormat::Rewarded;
  if (rewarded) {
    Outside::Instance().Device().RecordAdRevenue(
        {{"revenue", AsText(ad.revenue)}, {"network", ad.network}, {"adUnit", ad.unit.id}, {"placement", placement}});
  }
  const Properties properties{
      {"ad_platform", "AppLovin"},  {"ad_source", ad.network},     {"ad_format", rewarded ? "REWARDED" : "INTER"},
      {"ad_unit_name", ad.unit.id}, {"value", AsText(ad.revenue)}, {"currency", "USD"}};
  for (const char* event : {"ad_impression", "Ad_Impression_Revenue", "Ad_Impression_Revenue2"})
    Emit(event, properties);
  TLog::Record("ad_impression", properties);
  AddToTotal(static_cast<float>(ad.revenue));
  AddToDay(static_cast<float>(ad.revenue));
}

}  // namespace game
