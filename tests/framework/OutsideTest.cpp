/*
 * Checks the ads, the store, analytics, remote values and notices that stand in for the outside
 * world. At first ads and purchases answer from Script, where a test can plan failures, and
 * Recorder keeps the calls. After Play they appear as screens, whose buttons and the Escape key
 * decide the answer. Scripted answers come in later steps, so tests first check that nothing was
 * told and then step on. Told hands over what the ads have reported since the list was last
 * emptied.
 */
#include <gmock/gmock.h>

#include "FrameworkFixture.h"
#include "engine/app/Hands.h"
#include "engine/base/text/Json.h"
#include "engine/input/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Block.h"
#include "framework/outside/Outside.h"
#include "framework/outside/onscreen/OnScreenAds.h"
#include "framework/outside/onscreen/OnScreenServices.h"
#include "framework/outside/script/Script.h"
#include "support/Folders.h"

using framework::AdEvent;
using framework::AdFormat;
using framework::AdUnit;
using framework::Outcome;
using framework::Outside;
using framework::Script;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class OutsideTest : public FrameworkTest {
 protected:
  void Listen() {
    auto& ads = Outside::Instance().Ads();
    const auto note = [this](auto& signal, const char* name) {
      signal.Add([this, name](const AdEvent& event) { told_.push_back(name + std::string(" ") + event.unit.id); });
    };
    note(ads.Loaded, "loaded");
    note(ads.LoadFailed, "load failed");
    note(ads.Displayed, "displayed");
    note(ads.DisplayFailed, "display failed");
    note(ads.Clicked, "clicked");
    note(ads.Rewarded, "rewarded");
    note(ads.Hidden, "hidden");
  }
  std::vector<std::string> Told(int steps = 1) {
    Step(steps);
    return std::exchange(told_, {});
  }
  // Uses the stand-ins on the screen for ads, the store and so on, as in a window, but without their pictures.
  void Play() {
    Outside::Instance().ShowOnScreen();
    std::filesystem::create_directories(folder_.Path() / "layouts");
    // The test's own content folder has no layouts for these screens, so they are copied from the
    // sources.
    for (const auto& file : std::filesystem::directory_iterator(SourceFolder() / "content/layouts/outside")) {
      std::filesystem::copy(file, folder_.Path() / "layouts" / file.path().filename());
    }
  }
  void Click(const char* name) {
    engine::SceneObject* found = engine::World::Instance().FindByName(name);
    // A failed assertion leaves only this method, and the test goes on.
    ASSERT_NE(found, nullptr) << name;
    found->Get<engine::Button>()->Click();
  }
  void PressEscape() {
    engine::Input::Instance().KeyPressed("Escape");
    Step(2);
  }

  const AdUnit rewarded_{"film", AdFormat::Rewarded}, pause_{"pause", AdFormat::Interstitial};
  std::vector<std::string> told_;
};

}  // namespace

TEST_F(OutsideTest, AdsReportEventsInOrderAndNeverSynchronously) {
  Listen();
  framework::Ads& ads = Outside::Instance().Ads();
  ads.Load(rewarded_);
  EXPECT_THAT(told_, IsEmpty());
  EXPECT_FALSE(ads.Ready(rewarded_));
  EXPECT_THAT(Told(), ElementsAre("loaded film"));
  EXPECT_TRUE(ads.Ready(rewarded_));
  ads.Show(rewarded_, "energy");
  // Showing uses up the loaded ad at once, before it is even displayed.
  EXPECT_FALSE(ads.Ready(rewarded_));
  EXPECT_THAT(told_, IsEmpty());
  EXPECT_THAT(Told(3), ElementsAre("displayed film", "rewarded film", "hidden film"));

  // Plan holds for one call only, as the next load succeeds again. Always, further below, stays in
  // force.
  Script::Instance().Plan("Ads.load", Outcome::Fail(204, "no fill"));
  ads.Load(rewarded_);
  EXPECT_THAT(Told(), ElementsAre("load failed film"));
  ads.Show(rewarded_, "energy");
  EXPECT_THAT(Told(), ElementsAre("display failed film")) << "nothing is loaded";

  ads.Load(rewarded_);
  ads.Load(pause_);
  Step();
  told_.clear();
  Script::Instance().Plan("Ads.reward", Outcome::Fail());
  ads.Show(rewarded_, "energy");
  EXPECT_THAT(Told(3), ElementsAre("displayed film", "hidden film")) << "left early";
  ads.Show(pause_, "next task");
  EXPECT_THAT(Told(3), ElementsAre("displayed pause", "hidden pause")) << "has no reward";
  EXPECT_EQ(framework::Recorder::Instance().Last("Ads", "show")->Get("placement"), "next task");

  // Names the placement too, so showing for "energy" fails and showing for "gems" succeeds.
  Script::Instance().Always("Ads.show energy", Outcome::Fail(-1));
  for (const char* placement : {"energy", "gems"}) {
    ads.Load(rewarded_);
    Step();
    ads.Show(rewarded_, placement);
  }
  // The failure of the first show is told in the step that also loads the second ad, so it stands
  // between the two loads.
  EXPECT_THAT(Told(3), ElementsAre("loaded film", "display failed film", "loaded film", "displayed film",
                                   "rewarded film", "hidden film"));
}

TEST_F(OutsideTest, AnAdIsPlayedOnTheScreen) {
  Play();
  Listen();
  framework::Ads& ads = Outside::Instance().Ads();
  const auto show = [&] {
    ads.Load(rewarded_);
    EXPECT_THAT(Told(40), ElementsAre("loaded film"));
    ads.Show(rewarded_, "energy");
    EXPECT_THAT(Told(), ElementsAre("displayed film"));
  };
  show();
  Click("Picture");
  // Closed before the film is over, so no reward is told.
  Click("CloseBtn");
  EXPECT_THAT(Told(), ElementsAre("clicked film", "hidden film"));
  EXPECT_EQ(engine::World::Instance().FindByName("AdScreen"), nullptr);
  for (const bool withKey : {false, true}) {
    show();
    PressEscape();
    // Escape does nothing while the reward is still to come. After 250 more steps the button and
    // the key both end the ad with the reward.
    EXPECT_THAT(Told(), IsEmpty()) << "the reward would be lost";
    Step(250);
    withKey ? PressEscape() : Click("ThanksBtn");
    EXPECT_THAT(Told(), ElementsAre("rewarded film", "hidden film"));
  }
  EXPECT_THAT(engine::MissingParts(), IsEmpty());
}

TEST_F(OutsideTest, PurchaseReportsItsResultOnce) {
  std::vector<int> answers;
  // No error means bought and is noted as 0. A refusal is noted as -1.
  const auto done = [&](std::optional<int> error) { answers.push_back(error.value_or(0)); };
  Outside::Instance().Purchases().Buy("gem100", done);
  EXPECT_THAT(answers, IsEmpty());
  Step(3);
  Script::Instance().Always("Purchases.buy", Outcome::Fail(-1));
  Outside::Instance().Purchases().Buy("gem100", done);
  Step(3);
  EXPECT_THAT(answers, ElementsAre(0, -1));

  Play();
  for (const char* button : {"YesBtn", "NoBtn"}) {
    Outside::Instance().Purchases().Buy("gem100", done);
    // The buttons decide here. The script's lasting failure would otherwise turn the answer to
    // YesBtn into -1.
    Click(button);
    Step();
  }
  Outside::Instance().Purchases().Buy("gem100", done);
  PressEscape();
  EXPECT_THAT(answers, ElementsAre(0, -1, 0, -1, -1));
  Outside::Instance().Purchases().CheckPayment("gem100", done);
  Step();
  EXPECT_THAT(answers, ElementsAre(0, -1, 0, -1, -1, -1)) << "the game was closed over the question";
}

TEST_F(OutsideTest, RapidTapsDoNotReachBeneathTheStore) {
  Play();
  engine::SceneObject& page = engine::World::Instance().AddScene("Page");
  page.Add<engine::Canvas>().FitScreen({375, 812});
  page.Add<engine::Block>();
  int tapsOnPage = 0;
  page.Add<engine::Button>().SetClick([&] { ++tapsOnPage; });
  engine::Hands hands(*app_);
  // Lies on a button that closes the store while that is open, and on the page's button otherwise.
  constexpr const char* kYes = "257,457";
  hands.Tap(kYes);
  Outside::Instance().Purchases().Buy("gem100", [](std::optional<int>) {});
  // Reaches neither the page nor the new screen, which takes taps only after a wait. The page is
  // just as deaf right after the store has closed. Of the five taps, two count on the page, one
  // closes the store and two are swallowed.
  hands.Tap(kYes);
  EXPECT_NE(engine::World::Instance().FindByName("PurchaseScreen"), nullptr) << "the second of two quick taps";
  hands.Wait(1);
  hands.Tap(kYes);
  EXPECT_EQ(engine::World::Instance().FindByName("PurchaseScreen"), nullptr);
  hands.Tap(kYes);
  EXPECT_EQ(tapsOnPage, 1);
  hands.Wait(1);
  hands.Tap(kYes);
  EXPECT_EQ(tapsOnPage, 2);
}

TEST_F(OutsideTest, IgnoresDuplicateStoreAnswers) {
  struct Stammering : framework::Purchases {
    // Both methods answer twice, yet the three requests count three answers instead of six. The
    // two purchases of the same gem100 get one each, so the guard belongs to the request and not
    // to the product.
    void Ask(const std::string&, Done done) override { done({}), done({}); }
    void AskAgain(const std::string&, Done done) override { done({}), done(kNotBought); }
  } store;
  int answers = 0;
  const auto count = [&](std::optional<int>) { ++answers; };
  store.Buy("gem100", count);
  store.Buy("gem100", count);
  store.CheckPayment("gem100", count);
  EXPECT_EQ(answers, 3);
}

TEST_F(OutsideTest, AnalyticsKeepFieldOrderAndHideTokens) {
  auto& analytics = Outside::Instance().Analytics();
  int asked = 0;
  // Called anew for each event, as the level rising from 1 to 2 shows. The common fields come
  // before the event's own.
  analytics.SetCommonFields([&] { return framework::Fields{{"level", std::to_string(++asked)}}; });
  analytics.Emit(framework::Analytics::Sink::Sdk, "shop", {{"price", "5"}, {"auth_token", "secret1234"}});
  analytics.Emit(framework::Analytics::Sink::Sdk, "shop");
  const auto& calls = framework::Recorder::Instance().Calls();
  using Pair = std::pair<std::string, std::string>;
  EXPECT_THAT(calls[0].fields, ElementsAre(Pair("level", "1"), Pair("price", "5"), Pair("auth_token", "******1234")));
  EXPECT_THAT(calls[1].fields, ElementsAre(Pair("level", "2")));
}

TEST_F(OutsideTest, OfflineDefaultsLetTheGameBePlayed) {
  // Written while the app already exists, which works because the file is not read at the start.
  // The number 3 comes back as text.
  WriteContent("remote.json", R"({"values": {"limit": 3}, "parameters": {"PreLoadAdTime": "2"}})");
  Outside& outside = Outside::Instance();
  EXPECT_TRUE(outside.Device().CheckNetworkState());
  EXPECT_EQ(outside.RemoteValues().Remote("limit", "1"), "3");
  EXPECT_EQ(outside.RemoteValues().GetParamStringValue("PreLoadAdTime", "0"), "2");
  EXPECT_EQ(outside.RemoteValues().GetParamStringValue("unknown", "default"), "default");

  using Permission = framework::Notices::Permission;
  outside.Analytics().ActivateToken();
  // The token is still empty although it has just been activated. It is there after the next step,
  // in which the permission is granted.
  EXPECT_EQ(outside.Analytics().AuthToken(), "");
  outside.Notices().Request();
  EXPECT_EQ(outside.Notices().State(), Permission::RequestPending);
  Step();
  EXPECT_EQ(outside.Notices().State(), Permission::Allowed);
  EXPECT_NE(outside.Analytics().AuthToken(), "");
  EXPECT_EQ(framework::InstallId(), framework::InstallId());
}
