#include "game/analytics/TDAnalyticsHelper.h"

#include <string>
#include <utility>

#include "framework/outside/Outside.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/records/Fields.h"

namespace game::TDAnalyticsHelper {
namespace {

// Returns nullptr if nothing may be sent.
framework::Analytics* Sdk() {
  return CampaignHelper::Instance().IsImportantCountry() ? &framework::Outside::Instance().Analytics() : nullptr;
}

}  // namespace

void Track(std::string_view eventName, Properties properties) {
  if (auto* sdk = Sdk()) {
    sdk->Emit(framework::Analytics::Sink::Sdk, std::string(eventName), ToFields(std::move(properties)));
  }
}

void TrackFirst(std::string_view eventName, Properties properties) {
  if (auto* sdk = Sdk()) sdk->EmitOnce(std::string(eventName), ToFields(std::move(properties)));
}

void UserSet(Properties properties) {
  if (auto* sdk = Sdk()) sdk->SetUserFields(ToFields(std::move(properties)));
}

void UserSetOnce(Properties properties) {
  if (auto* sdk = Sdk()) sdk->SetUserFieldsOnce(ToFields(std::move(properties)));
}

}  // namespace game::TDAnalyticsHelper
