#include "game/analytics/install/AttributionManager.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Json.h"
#include "engine/store/Preferences.h"
#include "framework/outside/Outside.h"
#include "game/core/net/NetManager.h"

namespace game {
namespace {

constexpr const char *kAttributedSource = "kAttributionMediaSource", *kAttributedCampaign = "kAttributionCampaign",
                     *kDone = "key_AttributionManager_HasSelfAttributionDone";
constexpr const char* kName = "AttributionManager";

void Store(const char* key, const char* method, const std::string& value) {
  engine::Preferences::Instance().SetString(key, value);
  engine::Log::Info(std::string("AttributionManage_") + method + ':' + value);
}

std::string Token() {
  return framework::Outside::Instance().Analytics().AuthToken();
}

}  // namespace

std::string SelfAttributionModel::ToText() const {
  return engine::Format(
      "err_no:{0} err_msg:{1} media_source:{2} campaign:{3} idf:{4} order_num:{5} appstore_media_source:{6} "
      "book_id:{7} cpp_user:{8}",
      err_no, err_msg, media_source, campaign, idf, order_num, appstore_media_source, book_id, cpp_user);
}

std::string AttributionManager::MediaSource() const {
  return engine::Preferences::Instance().GetString(kAttributedSource);
}

void AttributionManager::SetMediaSource(const std::string& source) {
  Store(kAttributedSource, "SetMediaSource", source);
}

std::string AttributionManager::Campaign() const {
  return engine::Preferences::Instance().GetString(kAttributedCampaign);
}

void AttributionManager::SetCampaign(const std::string& campaign) {
  Store(kAttributedCampaign, "SetCampaign", campaign);
}

void AttributionManager::RequestSelfAttribution() {
  Start(CoRequestSelfAttribution());
}

engine::Routine AttributionManager::CoRequestSelfAttribution() {
  while (Token().empty()) co_await engine::Seconds(0.5);
  if (engine::Preferences::Instance().GetInt(kDone) == 1) {
    engine::Log::Info("AttributionManager HasSelfAttributionDone");
    co_return;
  }
  engine::Log::Info("AttributionManager RequestSelfAttribution");
  SendRequest();
}

void AttributionManager::SendRequest() {
  constexpr int kOk = 200;
  constexpr Retry kOnceMore{1, 5};
  NetManager::Instance()
      .GetRaw("/q/attribution", {{"token", Token()}, {"expired", "15"}}, kOnceMore)
      .Then(*this,
            [this](const engine::Reply& reply) {
              engine::Log::Info(engine::Format("{0} RequestSelfAttribution statusCode:{1}", kName, reply.status));
              if (reply.status == kOk) ReadAttribution(reply.body);
            })
      .Fail([](const std::string& error) {
        engine::Log::Info(engine::Format("{0} RequestSelfAttribution error:{1}", kName, error));
      });
}

void AttributionManager::ReadAttribution(const std::string& body) {
  SelfAttributionModel model;
  if (!engine::FromJson(body, model, "the attribution", engine::JsonFrom::Outside)) return;
  SelfAttributed(model);
  engine::Preferences::Instance().SetInt(kDone, 1);
  engine::Log::Info(engine::Format(
      "{0} RequestSelfAttribution media_source:{1} campaign:{2} idf:{3} order_num:{4} appstore_media_source:{5} "
      "book_id:{6} cpp_user:{7}",
      kName, model.media_source, model.campaign, model.idf, model.order_num, model.appstore_media_source, model.book_id,
      model.cpp_user));
}

}  // namespace game
