/*
 * Checks what the game learns about a player from its server and from past purchases: campaign,
 * country, attribution, the debug switch, starts per day and the purchase group. A local HTTP
 * server stands for the game's server. A test queues answers by path in replies_, lets time pass
 * with Seconds or Step, and then looks at the singletons, at asked_ and at the records. An answer
 * is used up by one request, so the length of a queue decides which attempt succeeds, and answers
 * must be queued before the time in which they are asked for.
 */
#include <deque>

#include "AnalyticsFixture.h"
#include "engine/net/Network.h"
#include "engine/store/Preferences.h"
#include "game/ads/ATTManager.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/net/NetManager.h"
#include "game/core/testing/TestConfig.h"
#include "game/data/rows/OrderRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/data/rows/StartRows.h"
#include "game/player/profile/RFMHelper.h"
#include "game/shop/PurchaseProxy.h"
#include "support/HttpServer.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

class InstallTest : public AnalyticsTest {
 protected:
  // The body runs after the members below are built, so server_ has its address here although it
  // is declared last.
  InstallTest() {
    engine::Network::Instance().SetReachability(engine::Reachability::Local);
    NetManager::Instance().SetHost(server_.Address());
  }
  CampaignHelper& install_ = CampaignHelper::Instance();
  // The server's answers by path. Without any, the request fails.
  std::map<std::string, std::deque<std::string>> replies_;
  std::vector<std::string> asked_;
  // Declared after replies_ and asked_ and therefore destroyed before them, because the handler
  // uses both. It notes the path without its query before it looks for an answer, so failed
  // requests count in asked_ too.
  HttpServer server_{[this](const HttpServer::Request& question) {
    const std::string path = question.path.substr(0, question.path.find('?'));
    asked_.push_back(path);
    std::deque<std::string>& replies = replies_[path];
    // The lookup above creates an empty queue for an unknown path, so such a path fails in the
    // same way as one whose answers are used up.
    if (replies.empty()) return HttpServer::Answer{.status = 404};
    const std::string reply = replies.front();
    replies.pop_front();
    return HttpServer::Answer{.body = reply};
  }};
};

TEST_F(InstallTest, RequestsTheCampaignUntilItIsKnown) {
  // An error, then a success with an empty campaign, then the real answer: the first two must both
  // lead to another request. After 8 s the campaign is still missing, after 13 s the third answer
  // has arrived.
  replies_["/a/vx/open/user_info/get"] = {R"({"error_code": 3})", R"({"error_code": 0, "data": {"campaign": ""}})",
                                          R"({"error_code": 0, "data": {"campaign": "x_cpp_1", "media_source": "m"}})"};
  replies_["/a/vx/open/get_country"] = {R"({"error_code": 0, "data": {"country_code": "DE"}})"};
  install_.Init();
  EXPECT_TRUE(install_.IsImportantCountry()) << "an unknown country counts as important";
  Seconds(8);
  EXPECT_FALSE(install_.IsCppUser());
  Seconds(5);
  EXPECT_TRUE(install_.IsCppUser());
  EXPECT_EQ(install_.MediaSource(), "m");
  EXPECT_EQ(install_.Country(), "DE");
  EXPECT_FALSE(install_.IsImportantCountry());
  // With campaign and country known, another 30 s must bring no request on any path.
  asked_.clear();
  Seconds(30);
  EXPECT_THAT(asked_, ElementsAre());
  EXPECT_THAT(Records(), ElementsAre("country_code from=server country=DE error=0 activate_second=0"));

  // Relies on the country having become DE above. As long as it is unknown it counts as important,
  // and the SDK would get this event.
  TLog::SkiActivityShow();
  EXPECT_THAT(Take("Sdk"), Not(Contains(testing::HasSubstr("ski"))))
      << "the SDK gets events from important countries only";
}

TEST_F(InstallTest, DefaultsToTheAdCampaign) {
  // No answers are queued, so requests end with 404. The default comes between 290 s and 300 s
  // after Init, not with the first failure.
  install_.Init();
  Seconds(290);
  EXPECT_FALSE(install_.HasCampaign());
  Seconds(10);
  EXPECT_EQ(install_.Campaign(), "IAA");
}

TEST_F(InstallTest, RecognisesCampaignsByPartOfTheirName) {
  using Campaign = CampaignHelper::ECampaign;
  // Part of the name is enough and case does not matter: a_cPp contains cpp. IAP9 counts as CPP as
  // well, while an unfamiliar name such as x gives None.
  const std::pair<const char*, Campaign> cases[] = {{"", Campaign::None},
                                                    {"a_cPp", Campaign::CPP},
                                                    {"IAP9", Campaign::CPP},
                                                    {"iaa", Campaign::IAA},
                                                    {"x", Campaign::None}};
  for (const auto& [name, campaign] : cases) EXPECT_EQ(CampaignHelper::GetCampaign(name), campaign) << name;
  // The flag decides whether a campaign that is already set gets replaced. IAA fills the empty
  // place, CPP without the flag leaves it alone, and None changes nothing even with the flag.
  install_.OverWriteCampaign(Campaign::IAA, false);
  install_.OverWriteCampaign(Campaign::CPP, false);
  install_.OverWriteCampaign(Campaign::None, true);
  EXPECT_EQ(install_.Campaign(), "IAA");
  install_.OverWriteCampaign(Campaign::CPP, true);
  EXPECT_EQ(install_.Campaign(), "CPP");
}

TEST_F(InstallTest, RequestsAttributionUntilAnswered) {
  AttributionManager& attribution = AttributionManager::Instance();
  const auto request = [&] {
    attribution.RequestSelfAttribution();
    Seconds(1);
  };
  std::vector<std::string> campaigns;
  attribution.SelfAttributed.Add([&](const SelfAttributionModel& model) { campaigns.push_back(model.campaign); });
  request();
  EXPECT_THAT(asked_, ElementsAre()) << "without a token, nothing is requested";
  // Saving the token starts a request by itself, as request() is not called here. No answer is
  // queued, so it fails, and a failure must not notify SelfAttributed.
  framework::Outside::Instance().Analytics().SaveToken("token-of-a-player");
  Seconds(1);
  EXPECT_THAT(campaigns, ElementsAre()) << "the server failed";
  replies_["/q/attribution"] = {R"({"campaign": "CPP", "order_num": 3})"};
  request();
  request();
  EXPECT_THAT(campaigns, ElementsAre("CPP"));
  // One request failed after the token was saved and one was answered. The second request() above
  // asks nothing more, since the attribution is known by then.
  EXPECT_EQ(asked_.size(), 2u);
}

TEST_F(InstallTest, EnablesDebuggingOnlyIfTheServerAllowsIt) {
  // Debugging needs both error_code 0 and enable true. The answer that allows it comes first, so
  // the next case also shows that a refusal ends what was enabled before.
  const std::pair<const char*, bool> cases[] = {{R"({"error_code": 0, "data": {"enable": true}})", true},
                                                {R"({"error_code": 0, "data": {"enable": false}})", false},
                                                {R"({"error_code": 0})", false},
                                                {R"({"error_code": 3, "data": {"enable": true}})", false}};
  for (const auto& [reply, open] : cases) {
    replies_["/a/vx/open/whitelist/switch"] = {reply};
    WhiteListSwitch::RequestSwitch();
    Step(6);
    EXPECT_EQ(TestConfig::IsEnableDebug(), open) << reply;
  }
}

TEST_F(InstallTest, CountsGameStartsPerDay) {
  engine::Clock::Instance().SetUnixMs(engine::UnixTime(std::chrono::seconds(1'700'000'000)));
  ATTManager& consent = ATTManager::Instance();
  consent.Init();
  // One start is not enough for the reward. It takes a second Init on the same day, and then just
  // one call returns true.
  EXPECT_FALSE(consent.HomeGetAttreward());
  consent.Init();
  EXPECT_TRUE(consent.HomeGetAttreward());
  EXPECT_FALSE(consent.HomeGetAttreward()) << "once a day";
  // This is 100,000 s later, more than the 86,400 s of a day, so the date differs in any time
  // zone. The count starts again and is 1, not 3.
  engine::Clock::Instance().SetUnixMs(engine::UnixTime(std::chrono::seconds(1'700'100'000)));
  consent.Init();
  EXPECT_EQ(engine::Preferences::Instance().GetInt("EnterGame"), 1);
}

TEST_F(InstallTest, RecordsWhenThePlayerShouldBeAskedForTracking) {
  ATTManager::IOSRequestATTAutorAuthorization();
  EXPECT_THAT(Records(), ElementsAre("ad_tracking_imp"));
}

TEST_F(InstallTest, RangesRespectOpenAndClosedBrackets) {
  // A closed bound includes its own value even in a reversed range: 3 is in [3,1], but 2 is not.
  // Bounds without brackets act as open, so 9 is not in 0,9. A text without two bounds contains
  // nothing, not even 7 in [7].
  const std::tuple<const char*, double, bool> cases[] = {
      {"(0,5]", 5, true},        {"(0,5]", 0, false}, {"[3,1]", 3, true}, {"[3,1]", 2, false},
      {"[0,4.99)", 4.99, false}, {"0,9", 9, false},   {"[7]", 7, false},  {"", 0, false}};
  for (const auto& [range, value, in] : cases) EXPECT_EQ(InRange(range, value), in) << range << " " << value;
}

TEST_F(InstallTest, PurchaseHistoryDecidesTheGroup) {
  RFMHelper& group = RFMHelper::Instance();
  group.Init();
  EXPECT_EQ(group.GetRFMGroupId(), 8) << "the default group, if the rules are missing";

  using std::chrono::days;
  constexpr sys_seconds kNow(std::chrono::seconds(1'700'000'000));
  engine::Clock::Instance().SetUnixMs(kNow);
  LoadTable<DRCommonConfig>("CommonConfig", {{.Id = 14, .Data = "14"}});
  // The three ranges of a row apply to the days since the last purchase, the number of purchases
  // and the money spent. All three must fit for the row's group to be chosen.
  LoadTable<DRMergeRFM>("MergeRFM", {{1, 1, "[0,3]", "[1,1]", "[4.98,5]"},
                                     {2, 2, "[0,99999]", "[0,0]", "[0,0]"},
                                     {3, 3, "[0,3]", "[2,9]", "[9,99]"}});
  LoadTable<DRMergePurchaseItem>("MergePurchaseItem",
                                 {{.Id = 1, .ProductKey = "Pack", .PriceType = 1, .Price = "4.99"},
                                  {.Id = 2, .ProductKey = "MiniBundle", .PriceType = 1, .Price = "4.99"}});
  const auto pack = std::make_shared<PurchaseItemModel>(), old = std::make_shared<PurchaseItemModel>();
  pack->Key = "Pack";
  pack->allPurchaseTimes = {kNow - days(3), kNow - days(20)};
  // Has only the time of its last purchase, and its list of times starts empty.
  old->Key = "MiniBundle";
  old->LastPurchaseTime = kNow - days(1);
  ProxyManager::Instance().Register<PurchaseProxy>();
  ProxyManager::Instance().InitProxy();
  // A reference, so the assignments below change the very list that ReCalcGroup reads. It can be
  // taken only after the proxy has been registered and initialised.
  auto& purchases = Shop().Model().PurchaseItems;

  group.Init();
  EXPECT_EQ(group.GetRFMGroupId(), 2);
  purchases = {pack};
  group.ReCalcGroup();
  // Of the purchases 3 and 20 days ago only the first counts: 3 days, 1 purchase and 4.99 fit the
  // row of group 1.
  EXPECT_EQ(group.GetRFMGroupId(), 1) << "the older purchase lies outside the window";
  // The group from Init stays available after a recalculation: nothing had been bought then, which
  // gave group 2.
  EXPECT_EQ(group.LoginRFM(), 2);
  purchases = {pack, old};
  group.ReCalcGroup();
  // The last purchase is now 1 day old, and 2 purchases make 9.98, which fits [0,3], [2,9] and
  // [9,99].
  EXPECT_EQ(group.GetRFMGroupId(), 3);
  // The recalculation has filled the empty list from LastPurchaseTime, so the single known
  // purchase could be counted.
  EXPECT_THAT(old->allPurchaseTimes, ElementsAre(kNow - days(1)));
}

}  // namespace
}  // namespace game
