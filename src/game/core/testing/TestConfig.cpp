#include "game/core/testing/TestConfig.h"

#include "engine/base/run/PerRun.h"
#include "framework/outside/Outside.h"
#include "game/core/net/NetManager.h"

namespace game::TestConfig {

bool ShowTestButton() {
  return framework::Outside::Instance().Device().UseTestConfig();
}

bool IsEnableDebug() {
  return ShowTestButton() || WhiteListSwitch::SwitchOpen();
}

bool IsEnableLog() {
  return engine::Preferences::Instance().GetInt("more_log") != 0;
}

}  // namespace game::TestConfig

namespace game::WhiteListSwitch {
namespace {

struct WhitelistResponse {
  FIELDS((bool, enable))
};

engine::PerRun<bool> open;

}  // namespace

void RequestSwitch() {
  NetManager::Instance()
      .PostWD<WhitelistResponse>("/a/vx/open/whitelist/switch", NetRequest())
      .Then([](const NetResponse<WhitelistResponse>& reply) {
        *open = reply.IsSucceedAndDataNotNull() && reply.data->enable;
      })
      .Fail([](const std::string&) { *open = false; });
}

bool SwitchOpen() {
  return *open;
}

}  // namespace game::WhiteListSwitch
