#include <map>
#include <random>
#include <set>

#include "ads/AdsTest.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/text/Numbers.h"
#include "engine/net/Network.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/ServerTime.h"
#include "support/HttpServer.h"

namespace {

using framework::AdEvent;
using framework::Outcome;
using game::JLAdManager;
using testing::ElementsAre;
using testing::IsEmpty;

class RewardedAdsTest : public AdsTest {
 protected:
  void Request(const std::string& name) {
    const auto note = [this, name](const char* what) { return [this, name, what] { calls_.push_back(name + what); }; };
    Manager().ShowRewardedAD(
        {.placement = name,
         .rewarded = note(" rewarded"),
         .failed = [this, name](int code) { calls_.push_back(name + " failed " + std::to_string(code)); },
         .shown = note(" shown"),
         .clicked = note(" clicked"),
         .closed = note(" closed"),
         .refused = note(" refused")});
  }

  // "A" and "B" request an ad. Everything else is an event of the service, or time that passes.
  void Do(const std::string& what) {
    const auto emit = [this](auto& signal, int code = 0) {
      signal(AdEvent{.unit = rewarded_, .network = "Gazette", .errorCode = code, .error = "torn"});
    };
    const std::map<std::string, std::function<void()>> kActions = {
        {"found", [&] { Find(rewarded_); }},
        {"not found", [&] { Find(rewarded_, Outcome::Fail(204, "no fill")); }},
        {"shown", [&] { emit(Service().Displayed); }},
        {"clicked", [&] { emit(Service().Clicked); }},
        {"rewarded", [&] { emit(Service().Rewarded); }},
        {"closed", [&] { emit(Service().Hidden); }},
        {"failed", [&] { emit(Service().DisplayFailed, -4205); }},
        {"2 s", [&] { Wait(2); }},
        {"13 s", [&] { Wait(13); }},
        {"40 s", [&] { Wait(40); }},
    };
    const auto action = kActions.find(what);
    action == kActions.end() ? Request(what) : action->second();
  }

  std::vector<std::string> calls_;
};

std::string Joined(const std::vector<std::string>& parts) {
  std::string text;
  for (const std::string& part : parts) text += (text.empty() ? "" : ", ") + part;
  return text;
}

}  // namespace

TEST_F(RewardedAdsTest, RewardsAtMostOnceInAnyEventOrder) {
  const struct {
    const char *events, *calls;
  } kCases[] = {
      // An ad was ready
      {"found,A,shown,rewarded,closed", "A shown, A rewarded, A closed"},
      {"found,A,shown,clicked,clicked,rewarded,closed", "A shown, A clicked, A rewarded, A closed"},
      {"found,A,shown,closed,rewarded", "A shown, A closed, A rewarded"},
      {"found,A,shown,rewarded,rewarded,closed,rewarded", "A shown, A rewarded, A closed"},
      {"found,A,rewarded,shown,closed", "A rewarded, A shown, A closed"},
      {"found,A,shown,closed", "A shown, A closed"},
      {"found,A,failed,rewarded", "A failed -4205"},
      {"found,A,shown,rewarded,failed", "A shown, A rewarded"},
      {"found,A,40 s,shown,rewarded,closed", "A shown, A rewarded, A closed"},
      // An ad had to be found first
      {"A,found,shown,rewarded,closed", "A shown, A rewarded, A closed"},
      {"A,not found,found,13 s", "A failed -1"},
      {"A,13 s,found,2 s", "A failed -1"},
      {"A,13 s,not found,13 s", "A failed -1"},
      // Two requests
      {"found,A,B,shown,rewarded,closed", "B refused, A shown, A rewarded, A closed"},
      {"A,13 s,B,found,shown,rewarded,closed", "A failed -1, B shown, B rewarded, B closed"},
      {"A,2 s,B,found,shown,rewarded,closed,13 s", "B shown, B rewarded, B closed"},
      {"A,2 s,B,13 s,found", "B failed -1"},
      {"found,A,shown,rewarded,2 s,B,closed,found,shown,rewarded,closed",
       "A shown, A rewarded, A closed, B shown, B rewarded, B closed"},
      {"found,A,2 s,B,shown,13 s,found", "A shown, B failed -1"},
  };
  for (const auto& [events, calls] : kCases) {
    Do("closed");
    Wait(100);
    // Clear what the last case left: an ad, or a waiting request
    if (Service().Ready(rewarded_)) Service().Show(rewarded_, "");
    calls_.clear();
    for (const std::string& action : engine::Split(events, ',')) Do(action);
    EXPECT_EQ(Joined(calls_), calls) << events;
  }
}

TEST_F(RewardedAdsTest, NeverRewardsTwiceUnderRandomEvents) {
  const std::vector<std::string> kActions = {"found", "not found", "shown", "clicked",  "rewarded", "closed", "failed",
                                             "2 s",   "13 s",      "40 s",  "rewarded", "",         ""};
  std::mt19937 chance(7);
  for (int i = 0; i < 3000; ++i) {
    const std::string& action = kActions[chance() % kActions.size()];
    Do(action.empty() ? "N" + std::to_string(i) : action);
  }
  std::set<std::string> once, settled;
  int rewards = 0;
  for (const std::string& call : calls_) {
    EXPECT_TRUE(once.insert(call).second) << call << " twice";
    const std::string name = call.substr(0, call.find(' '));
    const bool rewarded = call.ends_with("rewarded");
    rewards += rewarded;
    if (rewarded || call.find("failed") != call.npos) {
      EXPECT_TRUE(settled.insert(name).second) << name << " was answered twice";
    }
  }
  EXPECT_GT(rewards, 20);
}

TEST_F(RewardedAdsTest, LateEventsCountForTheirOwnAd) {
  for (const char* action : {"found", "A", "shown", "2 s", "found", "B", "shown"}) Do(action);
  const AdEvent first{.unit = rewarded_, .showId = 1}, second{.unit = rewarded_, .showId = 2};
  Service().Hidden(first);
  for (int i = 0; i < 2; ++i) Service().Rewarded(first);
  Service().DisplayFailed(first);
  Service().Rewarded(second);
  EXPECT_THAT(calls_, ElementsAre("A shown", "B shown", "A closed", "A rewarded", "B rewarded"));
}

TEST_F(RewardedAdsTest, RefusesAdsOfflineWithoutCountingThem) {
  framework::Device& device = framework::Outside::Instance().Device();
  Do("found");
  device.SetNetworkState(false);
  Request("A");
  device.SetNetworkState(true);
  Request("B");
  Do("shown");
  EXPECT_THAT(calls_, ElementsAre("A refused", "B shown"));
  EXPECT_EQ(JLAdManager::RewardAdTimes(), 1);
}

TEST_F(RewardedAdsTest, TestersMayHideAllAds) {
  Do("found");
  EXPECT_TRUE(Manager().HasCachedAds(game::ADType::Reward));
  JLAdManager::SetBlockAdCache(true);
  EXPECT_FALSE(Manager().HasCachedAds(game::ADType::Reward));
  Request("A");
  Do("found");
  EXPECT_THAT(calls_, ElementsAre("A failed -1"));
}

TEST_F(RewardedAdsTest, SurvivesAThrowingRewardCallback) {
  Do("found");
  Manager().ShowRewardedAD({.placement = "A", .rewarded = [] { throw std::runtime_error("no room"); }});
  Do("shown");
  complaints_.clear();  // about the spinner, because there are no forms here
  Do("rewarded");
  EXPECT_THAT(complaints_, ElementsAre("no room"));
}

TEST_F(RewardedAdsTest, RetriesFailedLoadsWithBackoffThenStops) {
  const auto searches = [&] { return Records().Count("Ads", "load"); };
  for (int failure = 1; failure < 10; ++failure) {
    Do("not found");
    const int before = searches();
    Wait((1 << failure) - 0.5);
    EXPECT_EQ(searches(), before) << failure;
    Wait(0.5);
    EXPECT_EQ(searches(), before + 1) << failure;
  }
  Do("not found");
  const int before = searches();
  Wait(5000);
  EXPECT_EQ(searches(), before);
  Do("found");
  Service().Show(rewarded_, "");
  Do("not found");
  Wait(2);
  EXPECT_EQ(searches(), before + 3) << "finding an ad restarts the count";
}

TEST_F(RewardedAdsTest, ReloadsAllAdsAndShowsTheBest) {
  const framework::AdUnit backup = game::AdsTuKey::kInterBackup;
  const auto ask = [&](const std::vector<framework::AdUnit>& found) {
    calls_.clear();
    Manager().Rewarded().ShowAfterReloadingAll({.placement = "A",
                                                .rewarded = [this] { calls_.push_back("rewarded"); },
                                                .failed = [this](int) { calls_.push_back("failed"); }});
    Step();
    for (const framework::AdUnit& unit : found) Find(unit);
    Wait(10.5);
    Step();
    return Records().Last("Ads", "show");
  };
  EXPECT_FALSE(ask({}));
  EXPECT_THAT(calls_, ElementsAre("failed"));
  EXPECT_EQ(ask({backup})->Get("unit"), backup.id);
  EXPECT_THAT(calls_, IsEmpty());
  for (int i = 0; i < 2; ++i) Service().Hidden(AdEvent{.unit = backup});
  EXPECT_THAT(calls_, ElementsAre("rewarded")) << "for closing the backup ad";
  JLAdManager::SetBlockAdCache(true);
  const int shown = Records().Count("Ads", "show");
  ask({backup});
  EXPECT_EQ(Records().Count("Ads", "show"), shown + 1) << "testers hide only the first ad";
  JLAdManager::SetBlockAdCache(false);
  EXPECT_EQ(ask({backup, rewarded_})->Get("unit"), rewarded_.id);
  Do("rewarded");
  EXPECT_THAT(calls_, ElementsAre("rewarded"));
}

TEST_F(RewardedAdsTest, LimitsRewardsGivenWithoutAnAd) {
  const engine::DateTime noon = engine::DateTime::Of({2024, 5, 1, 12});
  const std::string time = engine::ToText(game::TimeUtils::ToUnix(noon));
  const HttpServer server([&](const HttpServer::Request&) {
    return HttpServer::Answer{.body = R"({"error_code": 0, "data": {"time": )" + time + "}}"};
  });
  Manager().Rewarded().SetFallbacks({.reward = true, .backupAd = true});
  int paid = 0;
  const auto askAfter = [&](double seconds) {
    Wait(seconds);
    Manager().ShowRewardedAD(
        "A", [&] { ++paid; }, JLAdManager::kBackupAdFollows);
    return paid;
  };
  EXPECT_EQ(askAfter(100), 0) << "the server has not sent its time yet";
  engine::Network::Instance().SetReachability(engine::Reachability::Local);
  game::NetManager::Instance().SetHost(server.Address());
  game::ServerTime::Instance().RequestServerTS();
  Step(6);

  EXPECT_EQ(askAfter(100), 1);
  EXPECT_EQ(askAfter(298), 1);
  Find(game::AdsTuKey::kInterBackup);
  EXPECT_EQ(askAfter(2), 2);
  Wait(0.1);
  EXPECT_EQ(Records().Last("Ads", "show")->Get("unit"), game::AdsTuKey::kInterBackup.id) << "another ad follows";
  for (int i = 0; i < 12; ++i) askAfter(300);
  EXPECT_EQ(paid, 10) << "the most of a day";
  EXPECT_EQ(askAfter(24 * 3600), 11);
}
