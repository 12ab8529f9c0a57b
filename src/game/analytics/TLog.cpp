#include "game/analytics/TLog.h"

#include <optional>
#include <stdexcept>
#include <string>
#include <utility>

#include "engine/base/text/Format.h"
#include "engine/base/text/Json.h"
#include "engine/base/text/Text.h"
#include "framework/outside/Outside.h"
#include "game/analytics/TDAnalyticsHelper.h"
#include "game/analytics/Usage.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Fields.h"
#include "game/analytics/records/TLogHelper.h"
#include "game/core/net/NetManager.h"

namespace game::TLog {
namespace {

constexpr std::string_view kAssets = "asset_info";

struct SendKafkaRequest {
  FIELDS((std::string, event_name), (std::string, event_value))
};

// Returns nothing if a value is missing.
std::optional<Properties> InPairs(std::initializer_list<std::string> keysAndValues) {
  if (keysAndValues.size() % 2 != 0) {
    engine::Log::Error("TrackingPoint Param Count Error! Length: " + AsText(keysAndValues.size()));
    return std::nullopt;
  }
  Properties properties;
  for (auto next = keysAndValues.begin(); next != keysAndValues.end(); next += 2) properties[*next] = *(next + 1);
  return properties;
}

void RecordWithCommon(std::string_view name, Properties properties) {
  Properties all;
  AddBasicParams(all);
  AddAll(all, std::move(properties));
  Record(name, std::move(all));
}

void RecordLogged(std::string_view name, std::string_view condition, std::string_view stackTrace) {
  Properties properties{{"condition", std::string(condition)}, {"stack_trace", std::string(stackTrace)}};
  AddBasicParams(properties);
  Usage::Record(name, std::move(properties));
}

}  // namespace

void Record(std::string_view name, Properties properties, bool milestone) {
  TLogHelper::Instance().Record(std::string(name), std::move(properties), milestone);
}

void Add(std::string_view name, std::initializer_list<std::string> keysAndValues) {
  if (auto properties = InPairs(keysAndValues)) Record(name, *std::move(properties));
}

void AddWithBaseParams(std::string_view name, std::initializer_list<std::string> keysAndValues) {
  auto properties = InPairs(keysAndValues);
  if (!properties) return;
  AddBasicParams(*properties);
  Record(name, *std::move(properties));
}

void AddBasicParams(Properties& properties) {
  if (IsGameLoaded()) Facts::Instance().AddCommon(properties);
}

void Send() {
  framework::Outside::Instance().Device().RecordSend();
}

void SendKafka(std::string_view eventName, std::string_view eventValue) {
  NetManager::Instance().PostWD<engine::Json>("/a/vx/open/send_kafka",
                                              SendKafkaRequest{std::string(eventName), std::string(eventValue)});
}

void ThinkingInit() {
  framework::Analytics& sdk = framework::Outside::Instance().Analytics();
  framework::Outside::Instance().Ads().SetUser(sdk.DistinctId());
  sdk.SetCommonFields([] { return ToFields(Facts::Instance().GetDynamicProperties()); });
  ThinkingFirstCheckNewDevice();
}

void ThinkingFirstCheckNewDevice() {
  const std::string device = framework::Outside::Instance().Analytics().DistinctId();
  TDAnalyticsHelper::TrackFirst("new_device", {{"device_id", device}});
  ThinkingUserDeviceId(device);
}

void Test() {
  constexpr SdkEvent kEvent{"DebugTest", Fixed{"test", "test"}, Fixed{"test1", "1"}};
  kEvent();
}

void ThinkingException(std::string_view condition, std::string_view stackTrace) {
  constexpr SdkEvent kEvent{"corvel_exception", Text{"condition"}, Text{"stack_trace"}};
  kEvent(condition, stackTrace);
}

void ThinkingError(std::string_view condition, std::string_view stackTrace) {
  constexpr SdkEvent kEvent{"corvel_error", Text{"condition"}, Text{"stack_trace"}};
  kEvent(condition, stackTrace);
}

void CorvelException(std::string_view condition, std::string_view stackTrace) {
  RecordLogged("corvel_exception", condition, stackTrace);
}

void CorvelError(std::string_view condition, std::string_view stackTrace) {
  RecordLogged("corvel_error", condition, stackTrace);
}

void LogLongText(std::string_view text, engine::LogType type) {
  constexpr size_t kPiece = 1000;
  const size_t length = engine::CodePoints(text).size(), last = length / kPiece;
  if (length <= kPiece) return LogByType(text, type);
  for (size_t i = 0; i <= last; ++i) {
    const std::string_view piece = engine::FirstCodePoints(text, kPiece);
    LogByType(engine::Format("chunk {0} of {1} : {2}", i, last, piece), type);
    text.remove_prefix(piece.size());
  }
}

void LogByType(std::string_view text, engine::LogType type) {
  switch (type) {
    case engine::LogType::Error:
      return engine::Log::Error(text);
    case engine::LogType::Assert:
      return;
    case engine::LogType::Warning:
      return engine::Log::Warning(text);
    case engine::LogType::Log:
      return engine::Log::Info(text);
    case engine::LogType::Exception:
      return engine::Log::Exception(std::runtime_error(std::string(text)), "");
  }
  throw std::out_of_range("tp");
}

void TrackAndRecord(std::string_view name, Properties properties) {
  TDAnalyticsHelper::Track(name, properties);
  properties.Remove(kAssets);
  RecordWithCommon(std::string(name) + "_new", std::move(properties));
}

void Send(const Route& route, Properties properties) {
  if (route.toRecords) RecordWithCommon(std::string(route.name) + std::string(route.suffix), properties);
  if (route.toSdk) TDAnalyticsHelper::Track(route.name, std::move(properties));
}

bool IsGameLoaded() {
  return Facts::Instance().Holds("has_loaded");
}

void AddFact(Properties& properties, std::string_view key, std::string_view fact) {
  properties[key] = Facts::Instance().Get(fact);
}

void Assets::Add(Properties& properties, const std::vector<Asset>& rewards) const {
  // Energy, coins, diamonds, board items
  static constexpr const char* kNames[] = {"体力", "金币", "钻石", "棋子"};
  constexpr int kMergeItem = 3;
  engine::Json list = engine::Json::array();
  for (const Asset& reward : rewards) {
    engine::Json asset = engine::Json::object();
    if (reward.rewardType >= 0 && reward.rewardType <= kMergeItem) {
      asset["asset_id"] =
          reward.rewardType == kMergeItem ? engine::Json(reward.configId) : engine::Json(reward.rewardType + 1);
      asset["asset_type"] = kNames[reward.rewardType];
    }
    asset["asset_num"] = reward.count;
    list.push_back(std::move(asset));
  }
  properties[key] = list.dump();
}

void AssetCounts::Add(Properties& properties, const std::vector<Asset>& rewards) const {
  engine::Json list = engine::Json::array();
  for (const Asset& reward : rewards) {
    engine::Json entry = engine::Json::object();
    entry[idKey] = reward.configId;
    entry[countKey] = reward.count;
    list.push_back(std::move(entry));
  }
  properties[key] = list.dump();
}

}  // namespace game::TLog
