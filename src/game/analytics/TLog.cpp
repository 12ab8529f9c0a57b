#include "game/analytics/TLog.h"

#include <string>
#include <utility>

#include "engine/base/text/Json.h"
#include "framework/outside/Outside.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Fields.h"
#include "game/analytics/records/RecordQueue.h"
#include "game/core/net/NetManager.h"

namespace game::TLog {
namespace {

constexpr std::string_view kAssets = "asset_info";

struct ServerEvent {
  FIELDS((std::string, event_name), (std::string, event_value))
};

framework::Analytics& Service() {
  return framework::Outside::Instance().Analytics();
}

// Adds all of `more`, replacing values of the same name.
void AddAll(Properties& told, Properties more) {
  for (auto& [key, value] : more) told[key] = std::move(value);
}

Properties Common() {
  Properties told;
  AddBasicParams(told);
  return told;
}

}  // namespace

void Record(std::string_view name, Properties told, bool milestone) {
  RecordQueue::Instance().Add({std::string(name), std::move(told), milestone});
}

void AddWithBaseParams(std::string_view name, Properties told) {
  AddBasicParams(told);
  Record(name, std::move(told));
}

void AddBasicParams(Properties& told) {
  if (IsGameLoaded()) Facts::Instance().AddCommon(told);
}

void Send() {
  Service().Flush(framework::Analytics::Sink::Usage);
}

void SendKafka(std::string_view eventName, std::string_view eventValue) {
  NetManager::Instance().PostWD<engine::Json>("/a/vx/open/send_kafka",
                                              ServerEvent{std::string(eventName), std::string(eventValue)});
}

void ThinkingInit() {
  framework::Analytics& sdk = Service();
  framework::Outside::Instance().Ads().SetUser(sdk.DistinctId());
  sdk.SetCommonFields([] {
    Properties told;
    Facts::Instance().AddDynamic(told);
    return ToFields(std::move(told));
  });
  if (CampaignHelper::Instance().IsImportantCountry()) sdk.EmitOnce("new_device", {{"device_id", sdk.DistinctId()}});
  ThinkingUserDeviceId(sdk.DistinctId());
}

void SendToSdk(std::string_view name, Properties told) {
  if (!CampaignHelper::Instance().IsImportantCountry()) return;
  Service().Emit(framework::Analytics::Sink::Sdk, std::string(name), ToFields(std::move(told)));
}

void SendTracked(std::string_view name, Properties told) {
  SendToSdk(name, told);
  told.Remove(kAssets);
  Properties copy = Common();
  AddAll(copy, std::move(told));
  Record(std::string(name) + "_new", std::move(copy));
}

void Send(const Route& route, Properties told) {
  if (route.toRecords) {
    Properties copy = Common();
    AddAll(copy, told);
    Record(std::string(route.name) + std::string(route.suffix), std::move(copy));
  }
  if (route.toSdk) SendToSdk(route.name, std::move(told));
}

bool IsGameLoaded() {
  return Facts::Instance().Holds("has_loaded");
}

void AddFact(Properties& told, std::string_view key, std::string_view fact) {
  told[key] = Facts::Instance().Get(fact);
}

void AddCommon(Properties& told) {
  AddBasicParams(told);
}

void Assets::Add(Properties& told, const std::vector<Asset>& rewards) const {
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
  told[key] = list.dump();
}

}  // namespace game::TLog
