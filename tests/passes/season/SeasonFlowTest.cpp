#include <algorithm>

#include "framework/outside/script/Script.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/home/UIMainForm.h"
#include "game/passes/season/SeasonFlow.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/PassStartDialog.h"
#include "game/player/PlayerHooks.h"
#include "game/shop/grants/IAPManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

// A player who comes home at the level that opens the pass.
class SeasonFlowTest : public RoadTest {
 protected:
  SeasonFlowTest() {
    Begin();
    GoHome();
    User().SetMergeLevel(11);
    User().SetScore();  // prevents the request for a rating
    ComeBack();
  }
  void ComeBack() {
    Begin();
    SilenceNews("SeasonFlow::Check");
    hands_->ShiftClock(24 * daysPassed_);
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
  }

  double daysPassed_ = 0;

  static SeasonPass& Pass() { return LanternPass(); }
  static std::string TextOf(const char* label) {
    const engine::SceneObject* object = engine::World::Instance().FindByName(label);
    return object ? object->Get<engine::Label>()->Text() : "";
  }
  // Expects the notice with this heading, and closes everything else that appears.
  void ExpectNotice(const char* heading) {
    const auto isThere = [&] {
      if (CanReach("infoButton") && TextOf("subTitleText") == LocalText(heading)) return true;
      if (CanReach("CloseBtn")) hands_->Tap("CloseBtn");
      return false;
    };
    EXPECT_TRUE(StepUntil(isThere)) << LocalText(heading);
    hands_->Wait(0.5);
  }
  void TakeReward() {
    constexpr auto kCollect = "Foot/RewardBtn";
    ASSERT_TRUE(StepUntil([this] { return CanReach(kCollect); }));
    hands_->Wait(0.5);
    hands_->Tap(kCollect);
    hands_->Wait(2);
  }
};

constexpr const char *kBegun = "66067", *kOver = "66045";

TEST_F(SeasonFlowTest, PlaysOneSeasonThroughToTheNext) {
  ExpectNotice(kBegun);
  hands_->Tap("infoButton");

  // Finished tasks are handed in, boxes open, and levels give rewards
  Pass().Tasks().SetNormalTasksFinish();
  const int stars = Pass().Model().curExp;
  hands_->Tap("goButton");
  ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::GamePassExpDialog); }));
  EXPECT_EQ(Pass().Model().curExp, stars + 285);
  hands_->Wait(6);  // the page ignores taps until it has shown all that
  int coins = Coins();
  hands_->Tap("Box1");
  TakeReward();
  EXPECT_EQ(Coins(), coins + 200);
  hands_->Tap("HeadCard/RewardBtn");
  hands_->Wait(0.5);
  hands_->Tap("FreeClaimButton");
  TakeReward();
  EXPECT_TRUE(Pass().Levels().IsClaimed(1, TrackSide::Free));
  hands_->Tap("CloseBtn");

  // The season ends while the player is away
  Pass().Levels().SetExperience(700);
  daysPassed_ = 20;
  ComeBack();
  ExpectNotice(kOver);
  hands_->Tap("infoButton");
  coins = Coins();
  ASSERT_TRUE(Sees("goButton"));
  ComeBack();  // without having taken anything
  ExpectNotice(kOver);
  hands_->Tap("infoButton");
  hands_->Wait(0.5);
  hands_->Tap("goButton");
  TakeReward();
  EXPECT_EQ(Coins(), coins + 400 + 550);

  // The gold row is offered once more, then a new season begins
  ASSERT_TRUE(StepUntil([this] { return CanReach("goButton") && TextOf("tipText") == LocalText("66081"); }));
  hands_->Wait(0.5);
  hands_->Tap("CloseBtn");
  ASSERT_TRUE(Sees("giveUpButton"));
  hands_->Wait(0.5);
  hands_->Tap("giveUpButton");
  ExpectNotice(kBegun);
  EXPECT_EQ(Pass().Levels().GetReachedLevel(), 0);
  EXPECT_EQ(Coins(), coins + 400 + 550);
}

// The page itself may notice it first. At the counter, others check every second as well.
TEST_F(SeasonFlowTest, OpenPagesShowNewTasksAtMidnight) {
  constexpr double kTwoSeconds = 2.0 / 3600;
  const auto reads = [](const char* label, const char* text) {
    const std::vector<engine::VisibleObject> labels = engine::FindVisible(label);
    return std::any_of(labels.begin(), labels.end(),
                       [=](const auto& one) { return one.object->template Get<engine::Label>()->Text() == text; });
  };
  ExpectNotice(kBegun);
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  for (const bool othersAreFirst : {false, true}) {
    SCOPED_TRACE(othersAreFirst);
    UIExtension::OpenUIForm(UIFormType::GamePassExpDialog, GamePassExpDialog::Counter);
    Pass().Tasks().SetMergeTaskCount(7);
    hands_->Wait(1);
    ASSERT_TRUE(reads("sliderNum", "7/80"));
    hands_->SetTime(engine::DateTime::Now().ToIso().substr(0, 10) + " 23:59:59");
    hands_->ShiftClock(kTwoSeconds);
    if (othersAreFirst) Pass().RefreshAllTaskWhenDayChange(false);
    hands_->Wait(3);
    EXPECT_TRUE(reads("HeadCard/CountDown/CountDownText", "23h 59m"));
    EXPECT_FALSE(reads("sliderNum", "7/80"));
    UIExtension::CloseUIForm(UIFormType::GamePassExpDialog);
    hands_->Wait(1);
  }
}

TEST_F(SeasonFlowTest, ButtonAtHomeDoesNotPromiseYesterdaysStars) {
  constexpr auto kPromise = "GamePassExpEntry/RedPoint";
  ExpectNotice(kBegun);
  hands_->Tap("CloseBtn");
  ASSERT_TRUE(Sees("goButton"));
  hands_->Wait(0.5);
  hands_->Tap("CloseBtn");
  Pass().Tasks().SetNormalTasksFinish();
  hands_->Wait(2);
  ASSERT_FALSE(engine::FindVisible(kPromise).empty());
  hands_->ShiftClock(24);
  hands_->Wait(3);
  EXPECT_TRUE(engine::FindVisible(kPromise).empty());
}

TEST_F(SeasonFlowTest, ShowsNewTasksOnceADayAtHomeAndAtTheCounter) {
  constexpr auto kNewTasks = "66069";
  ExpectNotice(kBegun);
  daysPassed_ = 1;
  ComeBack();
  ASSERT_TRUE(StepUntil([this] { return CanReach("goButton") && TextOf("taskTitleText") == LocalText(kNewTasks); }));
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  for (const bool isFirstVisit : {true, false}) {
    SCOPED_TRACE(isFirstVisit);
    hands_->Tap("ThreeMatchBtn");
    ASSERT_TRUE(Sees("Cell3_3"));
    EXPECT_EQ(StepUntil([] { return UIExtension::HasUIForm(UIFormType::GamePassExpDialog); }, 3), isFirstVisit);
    UIExtension::CloseUIForm(UIFormType::GamePassExpDialog);
    hands_->Wait(1);
    hands_->Tap("ExitBtn");
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
    EXPECT_FALSE(CanReach("goButton"));
  }
}

TEST_F(SeasonFlowTest, NoticeLeadsToThePageThatIsOpenAlready) {
  ExpectNotice(kBegun);
  hands_->Tap("CloseBtn");
  UIExtension::OpenUIForm(UIFormType::GamePassExpDialog, GamePassExpDialog::Counter);
  hands_->Wait(2);
  PassStartDialog::Open(kLanternPass, PassStartDialog::NewTasks);
  ASSERT_TRUE(Sees("goButton"));
  hands_->Wait(0.5);
  hands_->Tap("goButton");
  hands_->Wait(1);
  UIExtension::CloseUIForm(UIFormType::GamePassExpDialog);
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::GamePassExpDialog)) << "it must not open again";
}

TEST_F(SeasonFlowTest, StarsOfFinishedTasksCanWait) {
  ExpectNotice(kBegun);
  hands_->Tap("infoButton");
  hands_->Wait(0.5);
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  Pass().Tasks().SetNormalTasksFinish();
  hands_->Tap("GamePassExpEntry");
  hands_->Wait(0.5);
  hands_->Tap("DoneButton");
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::GamePassExpStartDialog));
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::GamePassExpDialog));
}

TEST_F(SeasonFlowTest, AnnouncesTheEndEvenIfNothingIsLeft) {
  ExpectNotice(kBegun);
  hands_->Tap("CloseBtn");
  daysPassed_ = 20;
  ComeBack();
  ExpectNotice(kOver);
  hands_->Tap("infoButton");
  ExpectNotice(kBegun);
}

TEST_F(SeasonFlowTest, CounterShowsTasksWithProgress) {
  ExpectNotice(kBegun);
  hands_->Tap("infoButton");
  hands_->Wait(0.5);
  hands_->Tap("CloseBtn");
  hands_->Wait(1);
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Sees("Cell3_3"));
  UIExtension::CloseUIForm(UIFormType::GamePassExpDialog);
  hands_->Wait(4);
  const auto shown = [] {
    std::vector<std::string> texts;
    for (const engine::VisibleObject& one : engine::FindVisible("progressNum")) {
      texts.push_back(one.object->Get<engine::Label>()->Text());
    }
    std::sort(texts.begin(), texts.end());
    return texts;
  };
  const auto finish = [](PassTask task) { PlayerHooks::Instance().PassTaskDone(task, 1); };
  finish(PassTask::Merge);
  finish(PassTask::FinishOrder);
  hands_->Wait(1.5);
  EXPECT_EQ(shown(), (std::vector<std::string>{"1/10", "1/120"})) << "the last one of each type";
  finish(PassTask::Merge);
  hands_->Wait(2.5);
  EXPECT_EQ(shown(), (std::vector<std::string>{"2/120"})) << "it stays anew";
  hands_->Wait(2);
  EXPECT_TRUE(shown().empty());
}

// The notice that is open closes, but the player must still hear about the end.
TEST_F(SeasonFlowTest, AnnouncesTheEndDespiteAnOpenNotice) {
  Pass().Levels().SetExperience(700);
  ExpectNotice(kBegun);
  hands_->ShiftClock(24 * 14);
  hands_->Wait(3);
  ExpectNotice(kOver);
}

TEST_F(SeasonFlowTest, TaskListClosesWhenTheSeasonEnds) {
  Pass().Levels().SetExperience(700);
  ExpectNotice(kBegun);
  hands_->Tap("infoButton");
  hands_->ShiftClock(24 * 14);
  hands_->Wait(3);
  EXPECT_EQ(TextOf("subTitleText"), LocalText(kOver));
}

TEST_F(SeasonFlowTest, GoldRowOfferClosesWhenTheSeasonEnds) {
  Pass().Levels().SetExperience(700);
  ExpectNotice(kBegun);
  hands_->Tap("CloseBtn");
  Pass().Levels().OfferPaid(0);
  ASSERT_TRUE(Sees("BuyButton"));
  hands_->ShiftClock(24 * 14);
  hands_->Wait(3);
  EXPECT_EQ(TextOf("subTitleText"), LocalText(kOver));
}

// By then the player has given up waiting, and the season is over.
TEST_F(SeasonFlowTest, LateGoldPurchaseStillPaysItsRewards) {
  ExpectNotice(kBegun);
  hands_->Tap("CloseBtn");
  Pass().Levels().SetExperience(700);
  Pass().Levels().TakeLeft();
  hands_->ShiftClock(24 * 20);
  ExpectNotice(kOver);
  hands_->Tap("infoButton");
  ASSERT_TRUE(Sees("goButton"));
  hands_->Wait(0.5);
  framework::Script::Instance().Plan("Purchases.buy", {.seconds = 6});
  hands_->Tap("goButton");
  hands_->Tap("CloseBtn");
  ASSERT_TRUE(Sees("giveUpButton"));
  hands_->Wait(0.5);
  hands_->Tap("giveUpButton");
  const int coins = Coins();
  TakeReward();
  EXPECT_EQ(Coins(), coins + 800);
  ExpectNotice(kBegun);
}

// The payment grants what both pages still offer.
TEST_F(SeasonFlowTest, LateGoldPurchaseClosesOutdatedPages) {
  for (const bool isLastChance : {false, true}) {
    SCOPED_TRACE(isLastChance);
    ExpectNotice(kBegun);
    hands_->Tap("CloseBtn");
    Pass().Levels().SetExperience(700);
    if (isLastChance) Pass().Levels().TakeLeft();
    framework::Script::Instance().Plan("Purchases.buy", {.seconds = 10});
    IAPManager::Instance().BuyProductID(SeasonFlow::GoldRowProductId(), {.group = kLanternPass.gold});
    hands_->ShiftClock(24 * 20);
    ExpectNotice(kOver);
    hands_->Tap("infoButton");
    ASSERT_TRUE(Sees("goButton"));
    hands_->Wait(0.5);
    if (isLastChance) hands_->Tap("CloseBtn");
    const int page = isLastChance ? kLanternPass.reminder : kLanternPass.rewards;
    ASSERT_TRUE(StepUntil([=] { return UIExtension::HasUIForm(page); }));
    TakeReward();
    EXPECT_FALSE(UIExtension::HasUIForm(page));
  }
}

// Meanwhile the player even reads that the season is over, and goes on to what the gold row would have brought.
TEST_F(SeasonFlowTest, BriefClockErrorDoesNotEndTheSeason) {
  ExpectNotice(kBegun);
  hands_->Tap("CloseBtn");
  Pass().Levels().SetExperience(700);
  for (const bool reads : {false, true}) {
    hands_->ShiftClock(24 * 100);
    ExpectNotice(kOver);
    if (reads) hands_->Tap("infoButton");
    hands_->Wait(1);
    hands_->ShiftClock(-24 * 100);
    hands_->Wait(3);
    if (reads) {
      hands_->Tap("goButton");
      TakeReward();
    }
    EXPECT_FALSE(CanReach("infoButton"));
    EXPECT_EQ(Pass().HasStarted(), SeasonPass::Running);
    EXPECT_GT(Pass().Levels().GetReachedLevel(), 0);
  }
}

// Lives through two seasons at home. Each day, all tasks are done and the page is opened.
class TwoSeasonsTest : public SeasonFlowTest {
 protected:
  bool Taps(const std::string& button) {
    if (!CanReach(button)) return false;
    hands_->Tap(button);
    hands_->Wait(1);
    return true;
  }
  // Goes back from everything that has opened, which also collects rewards.
  void CloseAll() {
    while (FormQueue::Instance().HasExclusiveForm() || UIExtension::HasUIForm<RewardDialog>() ||
           UIExtension::HasUIForm(kLanternPass.screen)) {
      hands_->Back();
      hands_->Wait(2);
    }
  }
  void OpenPage() {
    hands_->Tap("GamePassExpEntry");
    hands_->Wait(1);
    Taps("goButton");
    ASSERT_TRUE(UIExtension::HasUIForm(UIFormType::GamePassExpDialog));
    hands_->Wait(7);
    Taps("Foot/RewardBtn");
    hands_->Wait(3);
  }
  void ClaimAll() {
    for (const char* box : {"Box1", "Box2", "Box3"}) {
      if (Taps(box)) Taps("Foot/RewardBtn");
      hands_->Wait(1);
    }
    EXPECT_TRUE(engine::FindVisible("TaskRedPoint").empty()) << "no box is left";
    auto* page = UIExtension::GetUIForm<GamePassExpDialog>();
    while (Pass().Levels().CheckHaveRewardCanClaim()) {
      PassLevelItem* next = page->GetLevelPassItem(Pass().Levels().NextLevel());
      if (!next) return;
      for (int tap = 0; tap < 2; ++tap) next->ClaimFree();
      Taps("Foot/RewardBtn");
      hands_->Wait(2);
      if (!UIExtension::HasUIForm(kLanternPass.rewards)) continue;
      hands_->Back();  // declines the gold row
      hands_->Wait(2);
    }
  }
  void LiveSeason(bool claims) {
    constexpr int kDays = 14;
    for (int day = 1; day <= kDays; ++day) {
      SCOPED_TRACE(day);
      EXPECT_EQ(Pass().GetTodayIndex(), day);
      Pass().RefreshAllTaskWhenDayChange(false);
      Pass().Tasks().SetNormalTasksFinish();
      Pass().Tasks().TriggerAddTask(PassTask::FinishOrder, 12);
      OpenPage();
      EXPECT_EQ(Pass().Tasks().GetLeftFinishedTask(), 0);
      if (claims) ClaimAll();
      EXPECT_EQ(Pass().Levels().CheckHaveRewardCanClaim(), !claims);
      CloseAll();
      if (day < kDays) hands_->ShiftClock(24);
    }
  }
};

TEST_F(TwoSeasonsTest, EachRewardIsPaidOnceWhetherClaimedOrNot) {
  for (const bool claims : {true, false}) {
    CloseAll();
    for (int season = 1; season <= 2; ++season) {
      SCOPED_TRACE(testing::Message() << (claims ? "claimed, season " : "not claimed, season ") << season);
      const int begun = Pass().Model().StartCount, coins = Coins(), gems = Gems();
      LiveSeason(claims);
      EXPECT_EQ(Pass().Levels().GetReachedLevel(), 29);
      const int coinsOfSeason = Coins() - coins;
      hands_->ShiftClock(24);
      ExpectNotice(kOver);
      CloseAll();
      EXPECT_EQ(Pass().Model().StartCount, begun + 1) << "the next season has begun";
      // The levels give 10750 coins, and the boxes 2800 coins and 42 gems
      EXPECT_EQ(coinsOfSeason, claims ? 10750 + 2800 : 0);
      EXPECT_EQ(Coins() - coins, claims ? 10750 + 2800 : 10750);
      EXPECT_EQ(Gems() - gems, claims ? 42 : 0);
    }
  }
}

}  // namespace
}  // namespace game
