#include "game/launch/patch/ABUtils.h"

#include "game/analytics/records/Event.h"
#include "game/core/utils/TimeUtils.h"
#include "game/launch/patch/ResBundleInfoManager.h"

namespace game {

void ABUtils::Record(const std::string& action, bool failed, const Properties& extra) {
  Properties properties = {{"action", action},
                           {"error_code", failed ? "1" : "0"},
                           {"native_version", engine::ToText(NativeResourceVersion())},
                           {"local_version", engine::ToText(ResBundleInfoManager::Instance().GetLocalVersion())}};
  for (const auto& [name, value] : extra) properties[name] = value;
  TLog::Record("asset_bundle_patch", std::move(properties));
}

std::string PatchTimer::UsedTime() const {
  return engine::ToText(TimeUtils::EngineTime2MS(static_cast<float>(Seconds())));
}

}  // namespace game
