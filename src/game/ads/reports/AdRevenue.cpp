#include "game/ads/reports/AdRevenue.h"

#include <exception>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "framework/outside/Outside.h"
#include "game/analytics/TLog.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Event.h"
#include "game/analytics/records/Fields.h"

namespace game {
namespace {

using framework::AdFormat;
using framework::Outside;

void Emit(const std::string& event, const Properties& properties) {
  Outside::Instance().Analytics().Emit(framework::Analytics::Sink::Service, event, ToFields(properties));
}

// Collects revenue and reports it once it reaches a cent.
void CheckLogTotalAdsRevenue001(float revenue) {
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

// Logs what is thrown, after `name`, so that the ad service never hears of it.
template <class F>
void Guard(const char* name, F&& report) {
  try {
    report();
  } catch (const std::exception& thrown) {
    engine::Log::Error(std::string(name) + ":" + thrown.what());
  }
}

}  // namespace

void AddToOneDayRevenue(float revenue) {
  constexpr const char* kRevenueToday = "TaichitCPAOnedayAdRevenueCache";
  ABTestHelper& tests = ABTestHelper::Instance();
  if (!tests.LogFirebaseTCPA()) return;
  const std::pair<int, float> steps[] = {{50, tests.ValveFirebaseOneDayRevenueTop50()},
                                         {40, tests.ValveFirebaseOneDayRevenueTop40()},
                                         {30, tests.ValveFirebaseOneDayRevenueTop30()},
                                         {20, tests.ValveFirebaseOneDayRevenueTop20()},
                                         {10, tests.ValveFirebaseOneDayRevenueTop10()}};
  engine::Preferences& saved = engine::Preferences::Instance();
  const float before = saved.GetFloat(kRevenueToday), now = before + revenue;
  saved.SetFloat(kRevenueToday, now);
  for (const auto& [percent, step] : steps) {
    if (before >= step || now < step) continue;
    Emit(engine::Format("AdLTV_OneDay_Top{0}Percent", percent), {{"value", AsText(step)}, {"currency", "USD"}});
  }
}

void LogAdImpressionRevenue(const framework::AdEvent& ad, const std::string& placement) {
  const bool rewarded = ad.unit.format == AdFormat::Rewarded;
  if (rewarded) {
    Outside::Instance().Device().RecordAdRevenue(
        {{"revenue", AsText(ad.revenue)}, {"network", ad.network}, {"adUnit", ad.unit.id}, {"placement", placement}});
  }
  const char* format = rewarded ? "REWARDED" : "INTER";
  Guard("LogAdImpressionRevenue", [&] {
    engine::Log::Info(
        engine::Format("[JLAdManager] LogAdImpressionRevenue() adUnitID:{0}, adFormat:{1}", ad.unit.id, format));
    const Properties properties{{"ad_platform", "AppLovin"},  {"ad_source", ad.network},     {"ad_format", format},
                                {"ad_unit_name", ad.unit.id}, {"value", AsText(ad.revenue)}, {"currency", "USD"}};
    std::string line = "[JLAdManager] FirebaseAnalytics Ad Parameters ";
    for (const auto& [key, value] : properties) line += key + ": " + value + ", ";
    engine::Log::Info(line);
    for (const char* event : {"ad_impression", "Ad_Impression_Revenue", "Ad_Impression_Revenue2"}) {
      Emit(event, properties);
    }
    TLog::Record("ad_impression", properties);
    Guard("[JLAdManager] CheckLogTotalAdsRevenue001",
          [&] { CheckLogTotalAdsRevenue001(static_cast<float>(ad.revenue)); });
  });
}

}  // namespace game
