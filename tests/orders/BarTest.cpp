#include <set>

#include "board/NewItem.h"
#include "engine/base/run/Clock.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/bar/MergeOrderUI.h"
#include "game/passes/daily/OrderPackerCon.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/player/rewards/Flight.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/FlightLayer.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

// A new player at the counter with two guests. One wants A2_02 for 60 coins, the other A2_03 for 70.
class BarTest : public RoadTest {
 protected:
  void Arrive(const std::map<std::string, std::string>& settings = {}) {
    Begin(settings);
    Silence({"SeasonFlow::Check"});
    GoToCounter();
    Clear();
  }
  static void Clear() {
    for (Board::Cell& cell : MainBoard::Instance().Cells()) {
      if (!cell.blocked) cell = {.x = cell.x, .y = cell.y};
    }
  }
  static void Put(const std::string& configId) { MainBoard::Instance().Place(New(configId)); }
  void Show(double seconds = 1) {
    MainBoard::Instance().Changed();
    EventManager::Instance().NotifyEvent(EventId::MergeLevelChanged);
    hands_->Wait(seconds);
  }
};

TEST_F(BarTest, ItemsInTheShopAreMarkedUntilTheyAreSoldOut) {
  Arrive();
  const DailyOffer offer = std::make_shared<DailyOffersItemModel>(
      DailyOffersItemModel{.MergeItemId = "A2_03", .TotalCount = 1, ._type = "3"});
  Shop().Model().DailyOffers = {offer};
  Show();
  EXPECT_EQ(engine::FindVisible("CanBuyFromDailyOfferMark").size(), 1u);
  DailyOffers::Give(*offer);
  hands_->Wait(1);
  EXPECT_TRUE(engine::FindVisible("CanBuyFromDailyOfferMark").empty());
}

TEST_F(BarTest, GuestsAreServedOneAfterTheOther) {
  constexpr auto kFirst = "50,196", kSecond = "155,196";
  Arrive();
  User().Model().CoinCount = 5;  // too little for a task, whose card would stand before the guests
  for (const char* item : {"A2_02", "A2_02", "A2_03", "A2_03"}) Put(item);
  Show();
  const int coins = Coins();
  for (const char* place : {kFirst, kFirst, kSecond}) hands_->Tap(place);
  EXPECT_EQ(Coins(), coins + 60) << "booked at the first tap, and the others do nothing";
  hands_->Wait(2);
  hands_->Tap("BtnDoneRectT");
  EXPECT_EQ(Coins(), coins + 60 + 70);
  hands_->Tap("ExitBtn");
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  WaitForCurtain();
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Sees("Order100003"));
  EXPECT_TRUE(engine::FindVisible("Order100001").empty());
  EXPECT_EQ(Coins(), coins + 60 + 70);
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(BarTest, CardsShowAnyNumberOfItems) {
  const std::vector<std::string> fourItems(4, "A2_01");
  Arrive();
  User().Model().CoinCount = 5;
  Orders().Model().DirectDoneOrderData.DirectDoneOrders = {
      {.OrderId = -3001, .RewardCoin = 1}, {.OrderId = -3002, .NeedItems = fourItems, .RewardCoin = 20}};
  for (const std::string& item : fourItems) Put(item);
  Show();
  EXPECT_EQ(engine::FindVisible("CollectDoneObj").size(), 3u);
  const int coins = Coins();
  for (int guest = 0; guest < 2; ++guest) {
    hands_->Tap("BtnDoneRectT");
    hands_->Wait(2);
  }
  EXPECT_EQ(Coins(), coins + 20 + 1);
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(BarTest, GuestsPayWhenTheirItemsHaveArrived) {
  constexpr double kItemFlies = 0.8, kCardLeaves = 0.58, kFrames = 0.1;
  const auto after = [this](const auto& happens) {
    const double began = engine::Clock::Instance().GameTime();
    while (!happens() && engine::Clock::Instance().GameTime() < began + 3) hands_->Step();
    return engine::Clock::Instance().GameTime() - began;
  };
  Arrive();
  Put("A2_02");
  Show();
  hands_->Tap("BtnDoneRectT");
  EXPECT_NEAR(after([] { return FlightLayer().ChildCount() > 0; }), kItemFlies, kFrames);
  EXPECT_TRUE(engine::FindVisible("Order100003").empty()) << "nobody comes before the served guest has left";
  EXPECT_NEAR(after([] { return !engine::FindVisible("Order100003").empty(); }), kCardLeaves, kFrames);
}

TEST_F(BarTest, QuickServingTapsIgnoreTheTaskCard) {
  constexpr double kTaskCardComes = 1.45;
  constexpr auto kFirstGuest = "50,196";
  Arrive();
  User().Model().CoinCount = 5;
  for (const char* item : {"A2_02", "A2_03"}) Put(item);
  Show();
  hands_->Tap(kFirstGuest);
  hands_->Wait(kTaskCardComes);
  EXPECT_FALSE(engine::FindVisible("OrderTaskCon").empty()) << "the first task can be paid now";
  hands_->Tap(kFirstGuest);
  hands_->Wait(1);
  EXPECT_FALSE(engine::FindVisible("OrderTaskCon").empty()) << "the tap was meant for the next guest";
  hands_->Tap("OrderTaskCon");
  EXPECT_TRUE(Sees("ThreeMatchBtn"));
}

TEST_F(BarTest, ATapTooManyForPresentsServesNobody) {
  constexpr int kCoins = 5;
  constexpr auto kFirstCard = "28,196";
  Arrive();
  User().Model().CoinCount = kCoins;
  Put("A2_02");
  Orders().AddOrderReward({"A1_01", GetSourceInfo::Get("")});
  Show();
  for (int taps = 0; taps < 2; ++taps) {
    hands_->Tap(kFirstCard);
    hands_->Wait(0.1);
  }
  EXPECT_TRUE(Orders().Model().OrderReward.empty());
  EXPECT_EQ(User().Model().CoinCount, kCoins);
  hands_->Wait(1);
  hands_->Tap(kFirstCard);
  EXPECT_GT(User().Model().CoinCount, kCoins) << "now it is meant for the guest";
}

TEST_F(BarTest, ServingTapsDoNotOpenItemInfo) {
  constexpr double kMovesUp = 1.45;
  const auto opensInfo = [this] {
    hands_->Tap("Need1_1[0]");
    hands_->Wait(0.5);
    return UIExtension::HasUIForm(UIFormType::CollectionInfoDialog);
  };
  Arrive();
  Put("A2_02");
  Show();
  Clear();
  Show(0.15);
  EXPECT_FALSE(opensInfo()) << "the tap was meant to serve, but the item has gone to another guest";
  EXPECT_TRUE(opensInfo()) << "this tap is meant for the item";
  hands_->Back();
  hands_->Wait(0.5);
  Put("A2_02");
  Show();
  hands_->Tap("BtnDoneRectT");
  hands_->Wait(kMovesUp);
  EXPECT_FALSE(opensInfo()) << "the card has just moved here";
  EXPECT_TRUE(opensInfo());
}

TEST_F(BarTest, NewGuestSoundFollowsTheCoinSound) {
  constexpr auto kCoinLands = "2004", kSomebodyComes = "2041";
  constexpr double kPause = 0.3;
  Arrive();
  Put("A2_02");
  Show();
  hands_->Tap("BtnDoneRectT");
  hands_->Wait(3);
  double coins = 0, guest = 0;
  for (const auto& sound : engine::Sounds::Instance().Latest()) {
    if (sound.name == kCoinLands) coins = sound.at;
    if (sound.name == kSomebodyComes) guest = sound.at;
  }
  ASSERT_GT(coins, 0);
  EXPECT_GE(guest, coins + kPause);
}

TEST_F(BarTest, AsksOnceBeforeServingFromStorage) {
  Arrive();
  MergeStorageManager::Instance().TryPutIntoStorage(New("A2_02"));
  Show();
  const int coins = Coins();
  const auto tapTwice = [this] {
    hands_->Tap("BtnDoneRectT");
    if (CanReach("BtnDoneRectT")) hands_->Tap("BtnDoneRectT");
    hands_->Wait(0.5);
  };
  tapTwice();
  hands_->Back();
  hands_->Wait(1);
  EXPECT_FALSE(Sees("MergeItemDialog", 0)) << "the player has refused";
  EXPECT_EQ(Coins(), coins);
  tapTwice();
  hands_->Tap("SubmitBtn");
  hands_->Wait(1.5);
  EXPECT_FALSE(Sees("MergeItemDialog", 0));
  EXPECT_EQ(Coins(), coins + 60);
}

TEST_F(BarTest, FingerShowsWhatToTap) {
  Arrive();
  EXPECT_FALSE(Sees("GuideFinger", 5));
  Put("A2_02");
  Show(0.1);
  EXPECT_TRUE(Sees("GuideFinger", 0)) << "points at the guest who can be served";
  hands_->Tap("Cell0_0");
  EXPECT_TRUE(Sees("GuideFinger", 0)) << "until they have been served";
  hands_->Tap("BtnDoneRectT");
  EXPECT_FALSE(Sees("GuideFinger", 5));

  User().Model().MergeLevel = 2;
  EXPECT_TRUE(Sees("GuideFinger/MessageContent", 12)) << "explains that the items can be tapped";
  hands_->Tap("Cell0_0");
  EXPECT_FALSE(Sees("GuideFinger", 14)) << "once";
}

TEST_F(BarTest, EachCardBeginsWhereTheOneBeforeItEnds) {
  constexpr float kStart = 3.5f, kWide = 90;
  const auto expectRow = [](const std::vector<std::string>& cards) {
    float edge = kStart;
    for (const std::string& name : cards) {
      ASSERT_EQ(engine::FindVisible(name).size(), 1u) << name;
      const engine::Place& place = engine::FindVisible(name)[0].object->Place();
      EXPECT_NEAR(place.Anchored().x - place.Width() / 2, edge, 0.01) << name;
      edge += place.Width();
    }
  };
  Arrive();
  Orders().Model().OrderReward = {{.ConfigId = "A2_01"}};
  Show();
  engine::FindVisible("OrderRewardCon")[0].object->Place().SetWidth(kWide);
  Show();
  expectRow({"OrderTaskCon", "OrderRewardCon", "Order100001", "Order100002"});
  User().Model().CoinCount = 0;
  Show();
  expectRow({"OrderRewardCon", "Order100001", "Order100002"});
}

TEST_F(BarTest, ScrollsToGuestsReadyToBeServed) {
  Arrive();
  User().Model().MergeLevel = 14;
  Show();
  const auto scrollAway = [this] { hands_->Drag("340,150", "40,150"); };
  scrollAway();
  hands_->Press("300,150");
  Put("A2_02");
  Show();
  EXPECT_FALSE(CanReach("BtnDoneRectT")) << "the row doesn't move while a finger is on it";
  hands_->Release();
  MainBoard::Instance().Remove(*MainBoard::Instance().FindMovableItemsByConfigId("A2_02").front());
  Show();
  scrollAway();
  Put("A2_02");
  Show();
  EXPECT_TRUE(CanReach("BtnDoneRectT"));
}

TEST_F(BarTest, RiddleHidesItsItemAndOffers) {
  constexpr int kRiddle = 100037;
  Arrive();
  User().Model().CoinCount = 5;
  Shop().Model().DailyOffers = {std::make_shared<DailyOffersItemModel>(
      DailyOffersItemModel{.MergeItemId = "Y2_04", .TotalCount = 1, ._type = "3"})};
  for (const char* item : {"Y1_04", "A2_02"}) Put(item);
  Orders().lstAddOrders = {kRiddle};
  Show();
  EXPECT_TRUE(engine::FindVisible("CanBuyFromDailyOfferMark").empty());
  hands_->Drag("340,150", "40,150");
  hands_->Tap("Tulip");
  ASSERT_TRUE(Sees("hintBoxIconImage"));
  EXPECT_TRUE(engine::FindVisible("GuessHint1/done").empty());
  hands_->Back();
  Put("Y2_04");
  Show();
  hands_->Tap("Tulip");
  EXPECT_TRUE(Sees("GuessHint1/done"));
  EXPECT_TRUE(engine::FindVisible("hintBoxIconImage").empty());
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(BarTest, DailyChallengeTellsWhichGoalWasReached) {
  using namespace DailyChallenge;
  Arrive();
  engine::World::Instance()
      .FindByName("MergeOrderUI")
      ->Get<MergeOrderUI>()
      ->PlayDailyChallengeAnima("A2_05", GetChallengeDescription(DailyChallengeType::DoMerge));
  EXPECT_TRUE(Sees("TipText"));
  hands_->Wait(4);
  EXPECT_FALSE(Sees("TipText", 0));
  EXPECT_THAT(complaints_, testing::IsEmpty());
  EXPECT_EQ(GetDailyChallengeTargetNum(DailyChallengeType::Max), 0);
  EXPECT_EQ(GetChallengeDescription(DailyChallengeType::Max), "Task 4");
}

TEST_F(BarTest, PassCardShowsTheNextBoxAndLevel) {
  using enum DailyBoxState;
  Arrive();
  User().Model().MergeLevel = 14;
  ASSERT_TRUE(LanternPass().StartActivity());
  LanternPass().SetFirstShowInPageSaw();
  LanternPass().SetRefreshTaskShowInPageSaw();
  LanternPass().Levels().SetExperience(153);
  const struct {
    std::vector<DailyBoxState> boxes;
    bool showsBox, isReady;
  } kCases[] = {{{Locked, Locked, Locked}, true, false},
                {{Taken, Ready, Locked}, true, true},
                {{Taken, Taken, Taken}, false, false}};
  for (const auto& one : kCases) {
    LanternPass().Model().DailyRewardState = one.boxes;
    Show();
    EXPECT_EQ(!engine::FindVisible("panel2").empty(), one.showsBox);
    EXPECT_EQ(engine::FindVisible("panel1").empty(), one.showsBox);
    EXPECT_EQ(!engine::FindVisible("BoxReadyDot").empty(), one.isReady);
  }
  EXPECT_EQ(engine::FindVisible("ProgressText")[0].object->Get<engine::Label>()->Text(), "53/110");
  EXPECT_EQ(engine::FindVisible("nextLevelText")[0].object->Get<engine::Label>()->Text(), "2");
}

TEST_F(BarTest, TicketBarFillsLevelByLevel) {
  Arrive();
  auto& card = *engine::World::Instance().Root().GetBelow<OrderPackerCon>(engine::SceneObject::Hidden::Include).front();
  const auto& number = engine::RequirePart<engine::Label>(card.Object(), "Number");
  const auto& bar = engine::RequirePart<engine::Image>(card.Object(), "Progress");
  card.Object().SetActive(true);
  card.Show({.level = 2, .tickets = 0, .needed = 1});
  EXPECT_EQ(number.Text(), "0/1");
  card.Show({.level = 4, .tickets = 1, .needed = 2});
  int filled = 0;
  for (int step = 0; step < 60; ++step) {
    const float before = bar.Fill();
    hands_->Step();
    filled += before > bar.Fill();
  }
  EXPECT_EQ(filled, 2) << "levels 2 and 3";
  EXPECT_EQ(number.Text(), "1/2");
  const auto& level = engine::RequirePart<engine::Label>(card.Object(), "LevelText");
  EXPECT_EQ(level.Text(), "4");
  card.Show({.level = 1, .tickets = 0, .needed = 1});
  EXPECT_EQ(level.Text(), "1") << "a new track";
  EXPECT_EQ(number.Text(), "0/1");
}

TEST_F(BarTest, BoutiqueDayEndsEvenIfTheBarChangesInThatSecond) {
  Arrive();
  const auto start = TimeUtils::GetToday().AddDays(-6).ToCalendar();
  BoutiqueDay().Model() = {.startYear = start.year, .startMonth = start.month, .startDay = start.day};
  Orders().Changed();
  hands_->Wait(0.1);
  hands_->ShiftClock(24);
  Orders().Changed();
  hands_->Wait(1.5);
  EXPECT_EQ(BoutiqueDay().Model().startDay, 0);
}

}  // namespace
}  // namespace game
