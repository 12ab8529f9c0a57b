#include "game/core/net/RemoteConfigManager.h"

#include "engine/base/text/Numbers.h"
#include "framework/outside/Outside.h"

namespace game {
namespace {

// Returns `otherwise` for an empty value, too.
std::string Value(const std::string& key, const std::string& otherwise) {
  const std::string value = framework::Outside::Instance().RemoteValues().Remote(key, otherwise);
  return value.empty() ? otherwise : value;
}

}  // namespace

std::string RemoteConfigManager::NewVersionDialogShouldShow() {
  return Value("kNewVersionDialogShouldShow",
               R"({"iOS":{"checkUpdate":0,"latestVersion":136},"Android":{"checkUpdate":0,"latestVersion":136}})");
}

std::string RemoteConfigManager::EvaluationShouldShow() {
  return Value("kEvaluationShouldShow",
               R"({"ios":{"version":0,"should_show":false},"android":{"version":0,"should_show":false}})");
}

int RemoteConfigManager::PurchaseGuideLimit() {
  return engine::ParseOr(Value("kPurchaseGuideLimit", "0"), 0);
}

}  // namespace game
