#include "game/player/login/LoginEngine.h"

#include "engine/base/files/Secrets.h"
#include "framework/outside/Outside.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/net/NetManager.h"
#include "game/core/services/EventManager.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

enum class Result { Success, Failure };

struct LoginRequest {
  FIELDS((std::string, time_zone, LocalTimeZone()), (int, type), (std::string, provider_token))
};
struct ProfileRequest {
  FIELDS((std::string, time_zone, LocalTimeZone()), (UserModel, user_info), (int, match_level))
};

framework::Outside& Services() {
  return framework::Outside::Instance();
}

}  // namespace

struct LoginEngine::Reply {
  FIELDS((std::string, token), (std::optional<engine::Json>, user_info), (int, match_level))
};

void LoginEngine::Login(Type type, Source source, std::function<void()> done) {
  TLog::LoginClick(engine::ToText(type), source);
  if (type == Type::Guest) return RequestLogin(type, source, "", std::move(done));
  const auto signedIn = [=, this](const std::string& token) {
    if (token.empty()) return TLog::LoginResult(engine::ToText(type), source, Result::Failure);
    engine::RegisterSecret(token);
    RequestLogin(type, source, token, done);
  };
  Services().LogIn().SignIn(type == Type::Apple ? "apple" : "facebook", signedIn);
}

void LoginEngine::RequestLogin(Type type, Source source, const std::string& providerToken, std::function<void()> done) {
  const auto report = [=](Result result) { TLog::LoginResult(engine::ToText(type), source, result); };
  const auto answered = [=](const NetResponse<Reply>& response) {
    if (!response.IsSucceedAndDataNotNull() || response.data->token.empty()) return report(Result::Failure);
    if (!SaveLoginData(response.data->user_info, response.data->match_level)) return report(Result::Failure);
    Services().Analytics().SaveToken(response.data->token);
    report(Result::Success);
    if (done) done();
  };
  NetManager::Instance()
      .PostWD<Reply>("/a/vx/open/user/login",
                     LoginRequest{.type = static_cast<int>(type), .provider_token = providerToken})
      .Then(*this, answered)
      .Fail(*this, [=](const std::string&) { report(Result::Failure); });
}

void LoginEngine::Logout() {
  TLog::LogoutClick("", Source::Settings);
  UploadProfile("logout");
  Leave("/a/vx/open/user/logout");
}

void LoginEngine::DeleteAccount() {
  Leave("/a/vx/open/user/unsubscribe");
}

void LoginEngine::Leave(const std::string& path) {
  NetManager::Instance().PostWD<engine::Json>(path, NetRequest());
  // The token belonged to the account, so the guest needs a new one.
  Services().Analytics().SaveToken("");
  NetManager::GetPureToken(false);
  Services().LogIn().SignOut();
  UserProxy& user = User();
  user.Model().UserID.clear();
  user.Save();
  EventManager::Instance().NotifyEvent(EventId::AccountReplaced);
}

void LoginEngine::UploadProfile(const std::string& reason) {
  const UserProxy& user = User();
  if (!user.IsLoginUser()) return;
  NetManager::Instance().PostWD<engine::Json>(
      "/a/vx/open/user/info-update",
      ProfileRequest{.user_info = user.Model(), .match_level = PlayerHooks::Instance().MatchLevel()});
  TLog::LoginUserDataSync("upload", user.Model().UserID, reason);
}

}  // namespace game
