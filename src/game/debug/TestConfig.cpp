/*
 * Decides whether the debug tools show, from the device's build flag and a switch fetched from the
 * server. RequestSwitch has to run first, and until its reply arrives SwitchOpen returns the value
 * from before.
 */
#include "game/debug/TestConfig.h"

#include "engine/base/run/PerRun.h"
#include "engine/store/Preferences.h"
#include "framework/outside/Outside.h"
#include "game/analytics/install/ServerCalls.h"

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

engine::PerRun<bool> open;

}  // namespace

void RequestSwitch() {
  ServerCalls::Instance()
      .Post("/a/vx/open/whitelist/switch")
      .Then([](const engine::Json& envelope) {
        // Without data or an enable key the switch closes, as it does when the request fails.
        const engine::Json* data = DataOf(envelope);
        *open = data && data->contains("enable") && (*data)["enable"] == true;
      })
      .Fail([](const std::string&) { *open = false; });
}

bool SwitchOpen() {
  return *open;
}

}  // namespace game::WhiteListSwitch
