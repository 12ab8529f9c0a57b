#include "game/analytics/health/UsageAnalytics.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "engine/net/Network.h"
#include "engine/store/Preferences.h"
#include "framework/outside/Outside.h"
#include "game/analytics/Usage.h"

namespace game::UsageAnalytics {
namespace {

using Usage::AdStep;

// What the service expects in place of an ad's own ids.
constexpr std::string_view kEventId = "eventId", kPlacementId = "placementId";

engine::PerRun<bool> enableLog;

void LogUsage(std::string_view path, const Properties& properties) {
  if (!*enableLog) return;
  std::string content;
  for (const auto& [key, value] : properties) content += key + " : " + value + ";\n";
  engine::Log::Info(engine::Format("CorvelUsage, path: {0}, content: {1}", path, content));
}

template <class F>
void Guarded(F&& record) {
  try {
    record();
  } catch (const std::exception& thrown) {
    engine::Log::Info("Usage Record Method Failed!");
    engine::Log::Info(thrown.what());
  }
}

Properties AddGameLevel(Properties properties) {
  properties["game_level"] = AsText(engine::Preferences::Instance().GetInt("next_level", 1) - 1);
  return properties;
}

Properties DescribeAd(int adSpace, std::string_view adName, std::string_view placementId) {
  return {{"ad_space", AsText(adSpace)},
          {"ad_name", std::string(adName.empty() ? "init" : adName)},
          {"placement_id", std::string(placementId)}};
}

void RecordStep(AdStep step, int adSpace, std::string_view eventId, std::string_view placementId,
                std::optional<Properties> values) {
  Guarded([&] {
    Usage::RecordAd(step, adSpace, eventId, placementId, values ? AddGameLevel(*std::move(values)) : Properties());
  });
}

void RecordWithNetwork(std::string_view path, Properties properties) {
  static constexpr const char* kNames[] = {"none", "carrier", "local"};
  properties["net_status"] = kNames[static_cast<int>(engine::Network::Instance().Reachability())];
  Guarded([&] { Usage::Record(path, std::move(properties)); });
}

}  // namespace

void Record(std::string_view path, Properties properties) {
  Guarded([&] {
    properties = AddGameLevel(std::move(properties));
    Usage::Record(path, properties);
    LogUsage(path, properties);
  });
}

void SetEnableLog(bool enabled) {
  *enableLog = enabled;
}

void LogUsageValue(std::string_view path, std::string_view value) {
  if (*enableLog) engine::Log::Info(engine::Format("CorvelUsage, path: {0}, value: {1}", path, value));
}

void RecordADFeaturePv(int adSpace, std::optional<Properties> values) {
  RecordStep(AdStep::FeaturePv, adSpace, "", "", std::move(values));
}

void RecordADFeaturePv(int adSpace, std::string_view adName, std::string_view placementId) {
  RecordADFeaturePv(adSpace, DescribeAd(adSpace, adName, placementId));
}

void RecordADRequest(int adSpace, std::string_view adName, std::string_view placementId) {
  RecordWithNetwork("/QUARVEN/AD_REQUEST", DescribeAd(adSpace, adName, placementId));
}

void RecordADLoad(int adSpace, std::string_view adName, std::string_view placementId) {
  RecordWithNetwork("/QUARVEN/AD_Load", DescribeAd(adSpace, adName, placementId));
}

void RecordADShouldShow(int adSpace, std::optional<Properties> values) {
  RecordStep(AdStep::ShouldShow, adSpace, kEventId, "", std::move(values));
}

void RecordADShown(int adSpace, std::optional<Properties> values) {
  RecordStep(AdStep::Shown, adSpace, kEventId, kPlacementId, std::move(values));
}

void RecordADLoadFail(int adSpace, std::optional<Properties> values) {
  RecordStep(AdStep::LoadFail, adSpace, kEventId, "", std::move(values));
}

void RecordADClick(int adSpace, std::optional<Properties> values) {
  RecordStep(AdStep::Click, adSpace, kEventId, kPlacementId, std::move(values));
}

void RecordADClose(int adSpace, std::optional<Properties> values) {
  RecordStep(AdStep::Close, adSpace, kEventId, kPlacementId, std::move(values));
}

void RecordADComplete(int adSpace) {
  RecordADComplete(adSpace, {{"ad_space", AsText(adSpace)}});
}

void RecordADComplete(int, Properties values) {
  Guarded([&] { Usage::Record("/QUARVEN/AD_COMPLETE", AddGameLevel(std::move(values))); });
}

void Send() {
  framework::Outside::Instance().Analytics().Flush(framework::Analytics::Sink::Usage);
}

std::string GetToken() {
  return framework::Outside::Instance().Analytics().AuthToken();
}

}  // namespace game::UsageAnalytics
