#include "game/analytics/Usage.h"

#include <string>
#include <utility>

#include "engine/base/files/Secrets.h"
#include "framework/outside/Outside.h"
#include "game/analytics/records/Fields.h"

namespace game::Usage {
namespace {

void Emit(std::string_view name, Properties properties, const Properties& extra = {}) {
  AddAll(properties, extra);
  framework::Outside::Instance().Analytics().Emit(framework::Analytics::Sink::Usage, std::string(name),
                                                  ToFields(std::move(properties)));
}

}  // namespace

void Record(std::string_view path, Properties properties) {
  Emit(path, std::move(properties));
}

void Record(std::string_view path, std::string_view value) {
  Emit(path, {{"value", std::string(value)}});
}

void RecordByType(int type, std::string_view path, Properties properties) {
  Emit("recordByType", {{"type", AsText(type)}, {"path", std::string(path)}}, properties);
}

void RecordByType(int type, std::string_view path, std::string_view value) {
  RecordByType(type, path, Properties{{"value", std::string(value)}});
}

void RecordForQuarven(std::string_view path, Properties properties) {
  Emit("recordForQuarven", {{"path", std::string(path)}}, properties);
}

void RecordAd(AdStep step, int adSpace, std::string_view eventId, std::string_view placementId,
              const Properties& extra) {
  static constexpr const char* kNames[] = {"recordADFeaturePv", "recordADShouldShow",  "recordADShouldShowUnique",
                                           "recordADShown",     "recordADShownUnique", "recordADLoadFail",
                                           "recordADClose",     "recordADClick"};
  Properties properties{{"adSpace", AsText(adSpace)}};
  if (!eventId.empty()) properties["eventId"] = eventId;
  if (!placementId.empty()) properties["placementId"] = placementId;
  Emit(kNames[static_cast<int>(step)], std::move(properties), extra);
}

void RecordAdRequest(Properties properties) {
  Emit("/QUARVEN/AD_REQUEST", std::move(properties));
}

void RecordAdRequest(int adSpace) {
  RecordAdRequest({{"adspace", AsText(adSpace)}});
}

void SendSsp(SspStep step, int adSpace, int sspId, std::string_view searchId, std::string_view placementId,
             const Properties& extra) {
  static constexpr const char* kNames[] = {"", "sendSSPRequest", "sendSSPFill", "sendSSPEd", "sendSSPClick"};
  Emit(kNames[static_cast<int>(step)],
       {{"sspId", AsText(sspId)},
        {"adSpace", AsText(adSpace)},
        {"searchId", std::string(searchId)},
        {"placementId", std::string(placementId)}},
       extra);
}

void SspSend(int adSpace, int sendType, int sspId, std::string_view searchId, std::string_view placementId,
             const Properties& extra) {
  const auto step = static_cast<SspStep>(sendType);
  if (step >= SspStep::Request && step <= SspStep::Click) SendSsp(step, adSpace, sspId, searchId, placementId, extra);
}

void SendPayEventForAfByService(const PayEvent& event, const Properties& extra) {
  Emit("sendPayEventForAfByService",
       {{"orderId", std::string(event.orderId)},
        {"purchaseToken", engine::Masked(event.purchaseToken)},
        {"productId", std::string(event.productId)},
        {"productType", std::string(event.productType)},
        {"eventCurrency", std::string(event.currency)},
        {"price", std::string(event.price)},
        {"eventName", std::string(event.eventName)},
        {"eventTime", AsText(event.eventTime)}},
       extra);
}

}  // namespace game::Usage
