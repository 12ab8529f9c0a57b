#include "game/shop/offers/DailyOfferTimer.h"
#include "game/shop/offers/DailyOffers.h"
#include "shop/store/StoreTest.h"

namespace game {
namespace {

using testing::ElementsAre;

int RenewedByHand() {
  return ProxyManager::Get<StatusProxy>()
      ->Model()
      .CommonKeyValueSave.GetInt(SavedValues::Keys::DailyOfferRefreshByHand)
      .value_or(0);
}

TEST_F(StoreTest, SellsADailyOfferUntilSoldOut) {
  OpenAt(PurchaseModule::DailyOffers);
  const DailyOffer offer = Shop().Model().DailyOffers.front();
  offer->CollectedCount = offer->TotalCount - 1;
  const int price = offer->Price;
  hands_.Tap("DailyOffer/PurchaseButton");
  EXPECT_EQ(offer->Left(), 0);
  EXPECT_EQ(Gems(), 200 - price);
  EXPECT_THAT(things_, ElementsAre(offer->MergeItemId));
  Collect();
  EXPECT_TRUE(Shows("CollectedButton"));
  Part("DailyOffer/PurchaseButton").Get<engine::Button>()->Click();
  EXPECT_EQ(Gems(), 200 - price);
}

TEST_F(StoreTest, AFingerBuysNoOfferThatCameMeanwhile) {
  for (const bool renews : {true, false}) {
    OpenAt(PurchaseModule::DailyOffers);
    hands_.Press("DailyOffer/PurchaseButton");
    if (renews) DailyOffers::ResetDailyOffers(true);
    hands_.Wait(1.1);
    hands_.Release();
    EXPECT_EQ(Gems() == 200, renews);
  }
}

TEST_F(StoreTest, AdRenewsOffersAndThenCoolsDown) {
  OpenAt(PurchaseModule::DailyOffers);
  const std::vector<DailyOffer> before = Shop().Model().DailyOffers;
  int heard = 0, announced = 0;
  DailyOffers::Changed().Add([&heard] { ++heard; });
  EventManager::Instance().AddEventListener(EventId::DailyOffersRefreshed, [&](engine::Args&) { ++announced; });
  hands_.Tap("DailyOffersAdBtn");
  hands_.Wait(5);
  hands_.Tap("ThanksBtn");
  hands_.Wait(0.5);
  EXPECT_NE(Shop().Model().DailyOffers, before);
  EXPECT_EQ(heard, 1) << "the guests' cards show what the shop has";
  EXPECT_EQ(announced, 0) << "the player knows";
  EXPECT_EQ(RenewedByHand(), 1);
  EXPECT_FALSE(Shows("DailyOffersAdBtn"));
  EXPECT_TRUE(Shows("DailyOffersCountDownBtn"));
}

TEST_F(StoreTest, ShowsTheOfferRenewalGuideOnce) {
  User().SetMergeLevel(20);
  OpenAt(PurchaseModule::Energy);
  hands_.Wait(6);
  EXPECT_FALSE(Shows("GuideHand")) << "nobody would see it there";
  hands_.Drag("188,700", "188,200");
  hands_.Wait(0.5);
  ASSERT_TRUE(Shows("GuideHand"));
  hands_.Tap("DiamondToggle");
  EXPECT_TRUE(Shows("GuideHand")) << "a hurried tap leaves it there for a moment";
  hands_.Wait(2);
  EXPECT_FALSE(Shows("GuideHand"));
  hands_.Tap("DollarToggle");
  hands_.Tap("DiamondToggle");
  hands_.Wait(8);
  EXPECT_FALSE(Shows("GuideHand"));
}

// This also works while the store is closed. The first new offers come without a notice.
TEST_F(StoreTest, RenewsOffersWhileTheStoreIsClosed) {
  constexpr int kSteps = 600;
  User().SetMergeLevel(15);
  int heard = 0;
  const auto hear = [&heard](engine::Args&) { ++heard; };
  EventManager::Instance().AddEventListener(EventId::DailyOffersRefreshed, hear);
  DailyOfferTimer::StartTimer();
  std::vector<DailyOffer> last = Shop().Model().DailyOffers;
  EXPECT_EQ(last.size(), 9u);
  for (const int times : {1, 2}) {
    hands_.ShiftClock(8.1);
    hands_.Step(kSteps);
    EXPECT_NE(std::exchange(last, Shop().Model().DailyOffers), Shop().Model().DailyOffers);
    EXPECT_EQ(heard, times);
  }
}

}  // namespace
}  // namespace game
