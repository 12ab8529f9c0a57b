#include "engine/net/Network.h"
#include "framework/outside/Outside.h"
#include "framework/outside/script/Script.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/RealTimeManager.h"
#include "game/core/net/ServerTime.h"
#include "game/player/days/OfflineManager.h"
#include "game/player/login/LoginEngine.h"
#include "game/ui/widgets/LoginButtons.h"
#include "player/PlayerTest.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class ServerTest : public PlayerTest {
 protected:
  void Connect() {
    engine::Network::Instance().SetReachability(engine::Reachability::Local);
    NetManager::Instance().SetHost(server_.Address());
  }
  // Steps until real answers have arrived, for which headless steps wait.
  void Settle() { Step(6); }
  int LogIn(LoginEngine::Type type = LoginEngine::Type::Guest) {
    int done = 0;
    LoginEngine::Instance().Login(type, LoginEngine::Source::Settings, [&] { ++done; });
    Settle();
    return done;
  }

  std::vector<HttpServer::Request> requests_;
  std::map<std::string, HttpServer::Answer> answers_;
  HttpServer server_{[this](const HttpServer::Request& request) {
    requests_.push_back(request);
    return answers_.try_emplace(request.path, HttpServer::Answer{.body = R"({"error_code":0})"}).first->second;
  }};
};

TEST_F(ServerTest, RequestsFailAtOnceWithoutAServer) {
  NetManager::Instance().Init();
  std::vector<std::string> errors;
  const auto note = [&](const std::string& error) { errors.push_back(error); };
  NetManager::Instance().PostWD<engine::Json>("/a", NetRequest()).Fail(note);
  NetManager::Post("/a").Fail(note);
  std::optional<engine::DateTime> time;
  RealTimeManager::Instance().GetRealTime([&](engine::DateTime answer) { time = answer; });
  EXPECT_EQ(LogIn(), 0);
  EXPECT_THAT(errors, ElementsAre("there is no server", ""));
  EXPECT_EQ(time, engine::DateTime());
  EXPECT_EQ(Coins(), 10);
}

TEST_F(ServerTest, LoginLoadsTheAccountsProfile) {
  answers_["/a/vx/open/user/login"].body =
      R"({"data":{"token":"secret-token","user_info":{"UserID":"u7","ChapterID":3001,"CoinCount":900,"HasLevelReward":true},)"
      R"("match_level":12},"error_code":0})";
  Connect();
  int level = 1;
  PlayerHooks::Instance().MatchLevel = [&] { return level; };
  PlayerHooks::Instance().SetMatchLevel = [&](int now) { level = now; };
  const int& replaced = Count(EventId::AccountReplaced);
  EXPECT_EQ(LogIn(), 1);
  EXPECT_TRUE(User().IsLoginUser());
  EXPECT_EQ(Coins(), 900);
  EXPECT_EQ(User().LevelWithReward(), User().MergeLevel()) << "an older version saved the profile";
  EXPECT_EQ(Gems(), 50) << "the answer contains no diamonds, so they stay";
  EXPECT_EQ(replaced, 1);

  OfflineManager::Instance();
  Pause(true);
  Pause(false);
  Settle();
  EXPECT_EQ(requests_[1].path, "/a/vx/open/user/info-update");

  LoginEngine::Instance().Logout();
  Settle();
  EXPECT_FALSE(User().IsLoginUser());
  ASSERT_EQ(requests_.size(), 5u) << "returning to the game requests the time";
  EXPECT_EQ(requests_[3].path, "/a/vx/open/user/info-update");
  EXPECT_EQ(requests_[4].path, "/a/vx/open/user/logout");
  EXPECT_THAT(requests_[1].headers, HasSubstr("auth_token=secret-token"));
  EXPECT_THAT(requests_[1].body, testing::AllOf(HasSubstr("\"CoinCount\":900"), HasSubstr("\"match_level\":12"),
                                                HasSubstr("\"time_zone\":"), testing::Not(HasSubstr("secret-token"))));
}

TEST_F(ServerTest, IgnoresInvalidLoginAnswers) {
  Connect();
  for (const char* data :
       {R"({"token":"t","user_info":{"UserID":"u","CoinCount":-5}})", R"({"token":"t","user_info":{"ChapterID":4}})",
        R"({"token":"t","user_info":{"MergeLevel":99}})", R"({"token":"t"})", R"({"user_info":{"CoinCount":1}})",
        "null"}) {
    SCOPED_TRACE(data);
    answers_["/a/vx/open/user/login"].body = std::string(R"({"error_code":0,"data":)") + data + '}';
    EXPECT_EQ(LogIn(), 0);
    EXPECT_EQ(Coins(), 10);
    EXPECT_FALSE(User().IsLoginUser());
    EXPECT_FALSE(NetManager::HasToken());
  }
}

TEST_F(ServerTest, NeverReportsTheLoginToken) {
  const std::string secret = "PLANTED+/=0123456789";
  // The game also logs its end, which is after this test
  const auto output = std::make_shared<std::string>();
  engine::Log::Instance().Listeners.Add(
      [output](const std::string& text, const std::string& stack, engine::LogType) { *output += text + stack; });
  framework::Recorder::Instance().Recorded.Add([output](const framework::Recorder::Call& call) {
    for (const auto& [name, text] : call.fields) *output += text;
  });
  Connect();
  const std::string texts[] = {R"({"token":"SECRET)",
                               R"("SECRET"})",
                               R"(["SECRET"]})",
                               R"({"token":["SECRET"]}})",
                               R"({"SECRET":"SECRET"}})",
                               R"({"token":"SECRET","user_info":{"CoinCount":"SECRET"}}})",
                               R"(SECRET})",
                               R"({"token":"SECRET","user_info":{"UserID":"planted.name@example.com"}}})"};
  for (std::string text : texts) {
    for (size_t at = text.find("SECRET"); at != text.npos; at = text.find("SECRET")) text.replace(at, 6, secret);
    answers_["/a/vx/open/user/login"].body = R"({"error_code":0,"data":)" + text;
    LogIn();
  }
  EXPECT_TRUE(User().IsLoginUser());
  LoginEngine::Instance().UploadProfile("test");
  NetManager::Instance().GetFullUrlRaw("ftp://x/", {{"token", secret}}).Fail([output](const std::string& error) {
    *output += error;
  });
  Wait(10);
  EXPECT_THAT(*output, HasSubstr("@example.com"));
  for (const char* part : {"PLANTED", "planted"}) EXPECT_THAT(*output, testing::Not(HasSubstr(part)));
}

TEST_F(ServerTest, UsesSeparateGuestAndAccountTokens) {
  NetManager::Instance().Init();
  Connect();
  Settle();
  const std::string guest = NetManager::GetPureToken(true);
  EXPECT_FALSE(guest.empty());
  EXPECT_NE(guest, framework::InstallId()) << "the install id is public";
  answers_["/a/vx/open/user/login"].body =
      R"({"data":{"token":"token-of-account","user_info":{"UserID":"u7"}},"error_code":0})";
  LogIn();
  EXPECT_EQ(NetManager::GetPureToken(true), "token-of-account");
  LoginEngine::Instance().Logout();
  Settle();
  EXPECT_THAT(requests_.back().headers, HasSubstr("auth_token=token-of-account"));
  EXPECT_FALSE(NetManager::GetPureToken(true).empty());
  EXPECT_NE(NetManager::GetPureToken(true), "token-of-account");
}

TEST_F(ServerTest, ContactsServerOnlyAfterProviderLogin) {
  Connect();
  framework::Script::Instance().Plan("LogIn.signIn", framework::Outcome{.value = ""});
  EXPECT_EQ(LogIn(LoginEngine::Type::Facebook), 0);
  EXPECT_TRUE(requests_.empty());
  framework::Script::Instance().Plan("LogIn.signIn", framework::Outcome{.value = "provider-token"});
  LogIn(LoginEngine::Type::Facebook);
  ASSERT_EQ(requests_.size(), 1u);
  EXPECT_THAT(requests_[0].body, HasSubstr("provider-token"));
}

TEST_F(ServerTest, LogInButtonsGoOnceThePlayerIsLoggedIn) {
  Connect();
  framework::Script::Instance().Always("LogIn.signIn", framework::Outcome{.value = "provider-token"});
  engine::SceneObject& page = engine::World::Instance().Root().AddChild("Page");
  const engine::SceneObject& button = page.AddChild("Button");
  auto& buttons = page.Add<LoginButtons>();
  int clicks = 0;
  buttons.Clicked.Add([&] { ++clicks; });
  buttons.OnFbLoginButtonClick();
  Settle();
  EXPECT_EQ(clicks, 1);
  EXPECT_TRUE(button.Active()) << "the server has refused";
  answers_["/a/vx/open/user/login"].body = R"({"data":{"token":"t","user_info":{"UserID":"u7"}},"error_code":0})";
  buttons.OnAppleLoginButtonClick();
  Settle();
  EXPECT_FALSE(button.Active());
  EXPECT_THAT(requests_[0].body, HasSubstr("\"type\":1"));
  EXPECT_THAT(requests_[1].body, HasSubstr("\"type\":0"));
}

TEST_F(GameTest, NewPlayerOnTheFirstPageHasNoProfileToReplace) {
  EXPECT_FALSE(SaveLoginData(engine::Json::object(), 0));
}

TEST_F(ServerTest, RetriesRefusedAnswers) {
  Connect();
  answers_["/a"].body = R"({"error_code":3})";
  const std::function refuse = [](const NetResponse<engine::Json>& envelope) { return envelope.IsSucceed(); };
  std::vector<std::string> errors;
  NetManager::Instance()
      .PostWD("/a", NetRequest(), {2, 1}, refuse, {{"a b", "1;\r\nX: y"}})
      .Fail([&](const std::string& error) { errors.push_back(error); });
  Wait(3);
  EXPECT_EQ(requests_.size(), 3u);
  EXPECT_THAT(errors, ElementsAre("the answer was refused"));
  EXPECT_THAT(requests_[0].headers, HasSubstr("; a%20b=1%3B%0D%0AX%3A%20y"));
}

TEST_F(ServerTest, KeepsServerTimeAndRefreshesItOnResume) {
  Connect();
  answers_["/a/vx/open/system/time"].body = R"({"error_code":0,"data":{"time":1700000000}})";
  EXPECT_EQ(ServerTime::Instance().GetServerTimeStamp(), std::nullopt);
  ServerTime::Instance().RequestServerTS();
  Settle();
  PassSeconds(100'000);
  EXPECT_NEAR(engine::NumberOf(ServerTime::Instance().GetServerOrLocalTimeStamp()), 1'700'000'000, 2);
  answers_["/a/vx/open/system/time"].body = R"({"error_code":0,"data":{"time":1700050000}})";
  Pause(true);
  Pause(false);
  Settle();
  EXPECT_NEAR(engine::NumberOf(ServerTime::Instance().GetServerOrLocalTimeStamp()), 1'700'050'000, 2);
}

}  // namespace
}  // namespace game
