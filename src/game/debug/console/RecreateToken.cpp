#include "game/debug/console/RecreateToken.h"

#include <vector>

#include "engine/app/App.h"
#include "engine/base/files/Secrets.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"
#include "engine/base/text/Text.h"
#include "game/core/net/NetManager.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

// A device description that the server can't mistake for a player's phone.
struct TestPhone {
  FIELDS((std::string, time_zone, LocalTimeZone()), (std::string, activate_type, "new"),
         (std::string, app_version, "999"), (std::string, os_name, "android"), (std::string, os_version, "10"),
         (std::string, manufacturer, "samsung"), (std::string, device_info, "SM-A5160"), (std::string, api_level, "29"),
         (std::string, locale, "999"), (std::string, dpi, "315"), (std::string, resolution, "1640*810"),
         (std::string, channel_code, "000000"), (std::string, recommend_channel, "000000"), (std::string, identifier))
};

// Reads the token from a cookie of the form auth_token="..."; Path=/
std::string TokenIn(const std::string& cookie) {
  const std::vector<std::string> parts = engine::Split(cookie, '"');
  return parts.size() > 2 ? parts[1] : "";
}

void ShowToken(const engine::Reply& reply) {
  const std::string token = TokenIn(reply.cookie);
  engine::RegisterSecret(token);
  const std::string text = "cookie = " + engine::Masked(token);
  engine::Log::Info(text);
  UIManager::Toast(text);
}

}  // namespace

void RecreationTokenAction(const std::string& phone) {
  constexpr auto kTesterPrefix = "d0c4a9e2b5f17c38";
  const std::string& server = engine::App::Instance().Options().Setting("accounts");
  NetManager::Instance()
      .PostFullUrlRaw(server + "/i/auth/activate/v3", engine::ToJson(TestPhone{.identifier = kTesterPrefix + phone}))
      .Then(ShowToken)
      .Fail([](const std::string& error) { UIManager::Toast(error); });
}

}  // namespace game
