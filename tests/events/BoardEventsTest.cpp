#include "engine/base/text/Format.h"
#include "events/EventsTest.h"
#include "framework/outside/script/Recorder.h"
#include "game/analytics/records/Facts.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using testing::IsEmpty;

struct OfSeason {
  const char *name, *entry, *item, *farewell;
  ActivityBoardProxy& (*event)();
};
constexpr OfSeason kSeasons[] = {
    {"ActivitySki", "ActivitySkiEntry", "SKI_05", "The snow has melted. It'll be back.",
     []() -> ActivityBoardProxy& { return *ProxyManager::Get<ActivitySkiProxy>(); }},
    {"ActivitySpring", "ActivitySpringEntry", "SPR_05", "The nests are empty, as they should be.",
     []() -> ActivityBoardProxy& { return *ProxyManager::Get<ActivitySpringProxy>(); }},
};

// Returns the cells with this item on the event's board.
std::vector<std::string> CellsWith(const std::string& configId, const BoardEvent& event) {
  std::vector<std::string> cells;
  for (const MergeItemModel& cell : event.Model().items) {
    if (ItemConfig::GetMergeItemStringId(*cell.itemStatus) == configId)
      cells.push_back(engine::Format("Cell{0}_{1}", cell.x, cell.y));
  }
  return cells;
}

// Returns the number of items that wait for the player beside the guests.
size_t ItemsWon() {
  return Orders().Model().OrderReward.size();
}

TEST_F(EventsTest, SeasonalEventsAreAnnouncedRunAndPayPrizes) {
  for (const OfSeason& season : kSeasons) {
    SCOPED_TRACE(season.name);
    Deliver({season.name});
    ComeHome(kWednesday);
    EXPECT_FALSE(Shows(season.entry));

    LetItBe(kThursday);
    EXPECT_EQ(TextOf("preDescText"), "It starts soon. See what you can win!");
    Tap("buttonGo");
    EXPECT_EQ(TextOf(std::string(season.entry) + "/Plate/Label"), "11h 59m");
    ComeHome(kThursday);
    EXPECT_FALSE(Shows("preDescText")) << "the event was announced before";

    LetItBe(kFriday);
    EXPECT_EQ(TextOf("preDescText"), "Your boxes drop surprises now. Merge them, prize by prize.");
    Tap("buttonGo");
    EXPECT_TRUE(Shows("mergeUI"));
    season.event().AddNewItemToStoredList({season.item}, 2);
    ComeHome(kSunday);
    EXPECT_FALSE(Shows("preDescText")) << "the player was welcomed before";
    EXPECT_TRUE(Shows(std::string(season.entry) + "/RedPoint"));
    Tap(season.entry);
    Tap("chessInPackRoot");
    const std::vector<std::string> pair = CellsWith(season.item, season.event());
    ASSERT_EQ(pair.size(), 2u);
    const int earned = Coins();
    hands_->Drag(pair[0], pair[1]);
    hands_->Wait(1);
    EXPECT_EQ(season.event().CurLevel(), 6);
    EXPECT_EQ(Coins(), earned + 500) << "the prize of this level only";
    season.event().AddNewItemToStoredList({season.item});
    season.event().AddNewItemToStoredList({"A1_01"}, 2);

    ComeHome(kTuesday);
    EXPECT_EQ(TextOf("finishText"), season.farewell);
    EXPECT_FALSE(Shows(season.entry));
    const size_t items = ItemsWon();
    ComeHome(kTuesday);
    EXPECT_TRUE(Shows("GoButton")) << "the player has not claimed anything yet";
    hands_->Tap("GoButton");
    EXPECT_EQ(ItemsWon(), items + 2) << "the event's own items are worth nothing now";
    Tap("RewardBtn");
    hands_->Wait(1);
    EXPECT_FALSE(Shows("GoButton"));
    ComeHome(kTuesday);
    EXPECT_FALSE(Shows("GoButton"));
    EXPECT_EQ(ItemsWon(), items + 2);
  }
}

TEST_F(EventsTest, EventsSayGoodbyeAndThenPayWhatIsLeft) {
  for (const bool hasLeft : {false, true}) {
    SCOPED_TRACE(hasLeft);
    Deliver({"ActivitySki", "ActivityCatFeed"}, hasLeft ? 800 : 900);
    ComeHome(kFriday);
    for (BoardEvent* event : BoardEvent::All()) {
      if (event->IsRunning() && hasLeft) event->AddNewItemToStoredList({"A1_01"});
    }
    for (int event = 0; event < 2; ++event) Tap("CloseBtn");
    const size_t items = ItemsWon();
    LetItBe(kTuesday);
    EXPECT_EQ(TextOf("closeText"), "It's over for now.");
    Tap("CloseBtn");
    EXPECT_EQ(ItemsWon(), items + hasLeft);
    if (hasLeft) Tap("RewardBtn");
    hands_->Wait(1);
    Tap("buttonOk");
    EXPECT_EQ(Shows("GoButton"), hasLeft);
    if (hasLeft) Tap("GoButton");
    if (hasLeft) Tap("RewardBtn");
    hands_->Wait(1);
    EXPECT_EQ(ItemsWon(), items + 2 * hasLeft);
    EXPECT_FALSE(Shows("Scrim")) << "all of their dialogs are closed";
  }
}

TEST_F(EventsTest, EventsBeginWhenThePlayerHasFinishedATask) {
  Deliver({"ActivitySki"});
  ComeHome(kThursday);
  Tap("buttonGo");
  User().Model().CoinCount = 10;
  User().SetScore();  // prevents the request for a rating
  Tap("TaskBtn");
  hands_->SetTime(kFriday);
  hands_->Tap("ConfirmBtn[0]");
  hands_->Await("TaskSkinCell[1]");
  hands_->Wait(2);
  EXPECT_FALSE(Shows("preDescText"));
  Tap("TaskSkinCell[1]");
  Tap("IapNormalConfirmBtn");
  ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::TaskFeedback); }));
  hands_->Wait(1);
  hands_->Tap("187,300");
  hands_->Wait(2);
  EXPECT_TRUE(Shows("preDescText"));
}

TEST_F(EventsTest, GoodbyeWaitsForTheCurtain) {
  constexpr int kTries = 5;
  for (int i = 0; i < kTries; ++i) {
    SCOPED_TRACE(i);
    Deliver({"ActivitySki"}, 800 + i);
    ComeHome(kFriday);
    Tap("CloseBtn");
    hands_->Wait(static_cast<double>(i) / kTries);
    hands_->Tap("ThreeMatchBtn");
    hands_->SetTime(kTuesday);
    ASSERT_TRUE(Sees("Cell3_3"));
    WaitForCurtain();
    hands_->Wait(1);
    EXPECT_TRUE(Shows("finishText"));
  }
}

TEST_F(EventsTest, CatEventPaysUnclaimedPrizesWhenItEnds) {
  Deliver({"ActivityCatFeed"});
  ComeHome(kThursday);
  EXPECT_FALSE(Shows("CatFeedEntry")) << "this event isn't announced";
  LetItBe(kFriday);
  EXPECT_EQ(TextOf("bottomDescText"), "Your boxes drop cat food now. Merge it, then feed him.");
  Tap("buttonGo");
  CatFeedProxy* cat = ProxyManager::Get<CatFeedProxy>();
  cat->AddNewItemToStoredList({"CAT_04"});  // 50 points, while the first level needs 20
  EXPECT_EQ(Facts::Instance().Number("food_level"), 4) << "items in the pile count too";
  Tap("chessInPackRoot");
  const std::vector<std::string> food = CellsWith("CAT_04", *cat);
  ASSERT_EQ(food.size(), 1u);
  Tap(food[0]);
  Tap(food[0]);
  EXPECT_EQ(cat->CurLevel(), 1);
  EXPECT_EQ(cat->Model().curExp, 30) << "the remaining points count for the next level";
  cat->AddNewItemToStoredList({"CAT_02"}, 50);
  cat->AddNewItemToStoredList({"CAT_03"});
  ComeHome(kTuesday);
  EXPECT_EQ(TextOf("closeText"), "It's over for now.");
  EXPECT_FALSE(Shows("CatFeedEntry"));
  const int coins = Coins();
  UIExtension::CloseUIForm(UIFormType::CatFeedStartDialog);
  hands_->Wait(1);
  EXPECT_EQ(Coins(), coins) << "only the player's own tap pays";
  ComeHome(kTuesday);
  LetItBe("2025-05-21 12:00");
  Tap("buttonGo");
  EXPECT_EQ(Coins(), coins + 200) << "the prize of the first level; the food is worth nothing now";
  Tap("RewardBtn");
  hands_->Wait(2);
  EXPECT_FALSE(Shows("closeText")) << "midnight must not open the dialog again";
  ComeHome(kTuesday);
  EXPECT_FALSE(Shows("closeText"));
  EXPECT_EQ(Coins(), coins + 200);
}

TEST_F(EventsTest, ClockErrorNeitherEndsEventsNorPaysTwice) {
  Deliver({"ActivitySki"});
  ComeHome(kFriday);
  Tap("CloseBtn");
  ActivitySkiProxy& snow = *ProxyManager::Get<ActivitySkiProxy>();
  snow.AddNewItemToStoredList({"A1_01"});
  const size_t items = ItemsWon();
  for (const char* wrong : {kWednesday, "2025-06-20 12:00"}) {
    LetItBe(wrong);
    EXPECT_FALSE(snow.IsRunning());
    EXPECT_EQ(snow.GetLeftRewards().size(), 1u);
    LetItBe(kFriday);
    EXPECT_TRUE(snow.IsRunning()) << "the run continues";
    EXPECT_EQ(snow.Model().storedItems.size(), 1u);
    EXPECT_THAT(snow.GetLeftRewards(), IsEmpty());
    EXPECT_FALSE(Shows("finishText") || Shows("GoButton"));
    EXPECT_EQ(ItemsWon(), items);
  }
  LetItBe(kWednesday);
  Tap("buttonOk");
  Tap("GoButton");
  EXPECT_EQ(ItemsWon(), items + 1);
  Tap("RewardBtn");
  LetItBe(kFriday);
  EXPECT_TRUE(snow.IsRunning()) << "a new run begins";
  EXPECT_THAT(snow.Model().storedItems, IsEmpty());
}

TEST_F(EventsTest, DelayedFarewellIsShownAtMostOnce) {
  Deliver({"ActivitySki"});
  ComeHome(kFriday);
  Tap("CloseBtn");
  const auto isShownAfterwards = [this] {
    UIExtension::CloseUIForm(UIFormType::ScoreGuideUI);
    hands_->Wait(2);
    return Shows("finishText");
  };
  ProxyManager::Get<ActivitySkiProxy>()->AddNewItemToStoredList({"A1_01"});
  UIExtension::OpenUIForm(UIFormType::ScoreGuideUI, {}, true);
  LetItBe("2025-06-20 12:00");
  LetItBe(kFriday);
  EXPECT_FALSE(isShownAfterwards()) << "the event is still running";

  UIExtension::OpenUIForm(UIFormType::ScoreGuideUI, {}, true);
  for (const char* midnightPasses : {"2025-06-20 12:00", "2025-06-21 12:00"}) LetItBe(midnightPasses);
  EXPECT_TRUE(isShownAfterwards());
  Tap("buttonOk");
  Tap("GoButton");
  Tap("RewardBtn");
  hands_->Wait(1);
  EXPECT_FALSE(Shows("finishText") || Shows("GoButton"));
}

// The same event also runs at that other time.
TEST_F(EventsTest, WrongYearOrMonthKeepsEventProgress) {
  constexpr auto kNow = "2025-05-10 12:00", kNextTime = "2025-06-07 12:00";
  ComeHome(kNow);
  CatFeedProxy& cat = *ProxyManager::Get<CatFeedProxy>();
  cat.AddNewItemToStoredList({"CAT_01"}, 3);
  for (const char* wrong : {"2026-05-10 12:00", "2024-05-10 12:00"}) {
    LetItBe(wrong);
    EXPECT_TRUE(cat.IsRunning());
    EXPECT_THAT(cat.Model().storedItems, IsEmpty());
    LetItBe(kNow);
    EXPECT_EQ(cat.Model().storedItems.size(), 3u);
  }
  LetItBe(kNextTime);
  cat.AddNewItemToStoredList({"CAT_01"}, 5);
  for (int i = 0; i < 2; ++i) {
    LetItBe(kNow);
    EXPECT_EQ(cat.Model().storedItems.size(), 3u);
    LetItBe(kNextTime);
    EXPECT_EQ(cat.Model().storedItems.size(), 5u);
  }
  LetItBe(kNow);
  cat.AddNewItemToStoredList({"A1_01"});
  LetItBe(kNextTime);
  EXPECT_THAT(cat.GetLeftRewards(), testing::Not(IsEmpty())) << "the player can claim what the previous run has left";
  LetItBe(kNow);
  EXPECT_THAT(cat.GetLeftRewards(), IsEmpty()) << "the rewards belong to the resumed run again";
}

TEST_F(EventsTest, WrongYearNeitherLosesNorDuplicatesEventItems) {
  const struct {
    const char *now, *over, *lastYear, *nextYear;
    BoardEvent& event;
  } cases[] = {{"2025-05-10 12:00", "2025-05-14 12:00", "2024-05-11 12:00", "2026-05-09 12:00",
                *ProxyManager::Get<CatFeedProxy>()},
               {"2025-05-17 12:00", "2025-05-21 12:00", "2024-05-18 12:00", "2026-05-16 12:00",
                *ProxyManager::Get<ActivitySkiProxy>()}};
  for (const auto& [now, over, lastYear, nextYear, event] : cases) {
    SCOPED_TRACE(event.ActivityName());
    LetItBe(now);
    event.AddNewItemToStoredList({"A1_01"});
    const size_t items = ItemsWon();
    for (const char* wrong : {lastYear, nextYear, lastYear}) {
      LetItBe(wrong);
      EXPECT_THAT(event.GetLeftRewards(), testing::Not(IsEmpty()));
      LetItBe(now);
      EXPECT_EQ(event.Model().storedItems.size(), 1u);
      EXPECT_THAT(event.GetLeftRewards(), IsEmpty());
      EXPECT_EQ(ItemsWon(), items);
    }
    for (const char* time : {over, lastYear, over}) LetItBe(time);
    EXPECT_THAT(event.GetLeftRewards(), testing::Not(IsEmpty()));
  }
}

TEST_F(EventsTest, NextRunStartsDuringThePreviousFarewell) {
  constexpr int kNextYears = 900;
  Deliver({"ActivitySki"});
  ComeHome(kFriday);
  ProxyManager::Get<ActivitySkiProxy>()->AddNewItemToStoredList({"A1_01"});
  Deliver({"ActivitySki"}, kNextYears);
  ComeHome(kSunday);
  EXPECT_TRUE(Shows("finishText"));
  ComeHome(kSunday);
  EXPECT_TRUE(Shows("ActivitySkiEntry"));
  Tap("GoButton");
  Tap("RewardBtn");
  hands_->Wait(1);
  EXPECT_TRUE(Shows("preDescText")) << "the welcome to this run comes after the goodbye to the last one";
  Deliver({"ActivitySki"}, 2 * kNextYears);
  ComeHome(kSunday);
  EXPECT_TRUE(Shows("finishText"));
  EXPECT_EQ(framework::Recorder::Instance().Count("Sdk", "ski_activity_end"), 1);
  Tap("buttonOk");
  hands_->Wait(1);
  EXPECT_TRUE(Shows("preDescText")) << "nothing is left to claim";
}

TEST_F(EventsTest, EventWithoutFixedDatesRunsAtAnyTime) {
  Deliver({"ActivitySki"}, 800, "2880");
  ComeHome(kFriday);
  ActivitySkiProxy& snow = *ProxyManager::Get<ActivitySkiProxy>();
  snow.AddNewItemToStoredList({"A1_01"});
  const std::pair<const char*, size_t> times[] = {{kWednesday, 0}, {kFriday, 1}, {kTuesday, 0}, {kFriday, 1}};
  for (const auto& [time, itemCount] : times) {
    SCOPED_TRACE(time);
    LetItBe(time);
    for (int second = 0; second < 3; ++second) {
      EXPECT_TRUE(snow.IsRunning());
      hands_->Wait(1);
    }
    EXPECT_EQ(snow.Model().storedItems.size(), itemCount);
  }
}

// Older versions saved them with the current run.
TEST_F(EventsTest, RewardsInOldSavedGamesStayClaimable) {
  Deliver({"ActivitySki"});
  ComeHome(kFriday);
  ActivitySkiProxy& snow = *ProxyManager::Get<ActivitySkiProxy>();
  snow.Model().LeaveReward = {{"2", 7}};
  snow.Save();
  ComeHome(kSunday);
  EXPECT_TRUE(ProxyManager::Get<ActivitySkiProxy>()->IsRunning());
  const int coins = Coins();
  Tap("GoButton");
  EXPECT_EQ(Coins(), coins + 7);
  ComeHome(kSunday);
  EXPECT_FALSE(Shows("GoButton"));
}

TEST_F(EventsTest, SimultaneousEventsAreAnnouncedOneAtATime) {
  Deliver({"ActivitySki", "ActivitySpring"});
  ComeHome(kFriday);
  EXPECT_TRUE(Shows("ActivitySkiEntry"));
  EXPECT_TRUE(Shows("ActivitySpringEntry"));
  EXPECT_EQ(TextOf("TitleRibbon/Title"), "Snow Day");
  Tap("CloseBtn");
  EXPECT_EQ(TextOf("TitleRibbon/Title"), "First Spring Day");
  Tap("CloseBtn");
  for (const OfSeason& season : kSeasons) season.event().AddNewItemToStoredList({"A1_01"});
  ComeHome(kTuesday);
  const size_t items = ItemsWon();
  for (const OfSeason& season : kSeasons) {
    EXPECT_EQ(TextOf("finishText"), season.farewell);
    for (const char* button : {"buttonOk", "GoButton", "RewardBtn"}) Tap(button);
    hands_->Wait(1);
  }
  EXPECT_EQ(ItemsWon(), items + 2);
}

}  // namespace
}  // namespace game
