#include "engine/base/run/Random.h"
#include "engine/store/Preferences.h"
#include "game/data/rows/OrderRows.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/offers/OfferPicker.h"
#include "shop/ShopTest.h"
#include "support/ContentFiles.h"

namespace game {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;
using testing::Not;

// The board holds a box of page 1, which lists the items B_01 to B_09. C_01 to C_06 are on another page. The first
// level of each isn't for sale. An order asks for B_07 and C_05.
class OffersTest : public ShopTest {
 protected:
  static constexpr int kOrder = 41;

  OffersTest()
      : ShopTest(
            {}, LoadBoard,
            {{.Id = 51, .Data = "4"}, {.Id = 55, .Data = "5"}, {.Id = 80, .Data = "41"}, {.Id = 88, .Data = "41"}}) {
    engine::Random::Instance().Seed(3);
    engine::Preferences::Instance().SetString("ActivateVersion", "2.1.2");
  }

  static void LoadBoard() {
    std::vector<DRMergeItem> items{{.Id = 1, .ConfigId = "A_01", .BigType = "1", .ItemType = 1, .Level = 1}};
    std::vector<DRMergeCollection> book{{.Id = 1, .PageOrder = 1, .ItemID = "A_01"}};
    const auto add = [&](const char* chain, int type, int levels, int page) {
      for (int level = 1; level <= levels; ++level) {
        const int id = static_cast<int>(items.size()) + 1;
        const std::string configId = engine::Format("{0}_0{1}", chain, level);
        items.push_back({.Id = id,
                         .ConfigId = configId,
                         .BigType = "2",
                         .ItemType = type,
                         .Level = level,
                         .DiamondPrice = level,
                         .PurchasePrice = level > 1 ? 10 * level : 0});
        book.push_back({.Id = id, .PageOrder = page, .ItemID = configId});
      }
    };
    add("B", 2, 9, 1);
    add("C", 3, 6, 2);
    LoadTable(items);
    LoadTable(book);
    LoadTable<DRMergeBox>({{.Id = 1, .ConfigId = "A_01"}});
    LoadTable<DRMergeProcessor>({{.Id = 1}});
    LoadTable<DRMergeOrder>({{.Id = 1, .OrderId = kOrder, .NeedItemsStr = "B_07,C_05"}});
    LoadTable<DRDailyOfferConfig>({{1, "1", "X,Y", "0_5"}, {2, "2", "Z", "6"}, {3, "3", "V", "7"}});
    PutContent({{"MergeGame/Config/MergeInitConfig.json",
                 R"({"items":[{"x":0,"y":0,"itemStatus":{"itemType":1,"itemLevel":1,"itemMoveable":true}}]})"}});
    ProxyManager::Instance().Register<MergeProxy>();
  }

  static std::vector<std::string> Ids(const std::vector<DailyOffer>& offers) {
    std::vector<std::string> ids;
    for (const DailyOffer& offer : offers) ids.push_back(offer->MergeItemId);
    return ids;
  }
};

TEST_F(OffersTest, FillsNineOffersFromTableOrdersAndChance) {
  const OfferWishes wishes{
      .mustHave = {"C_02", "nothing"}, .orders = {{"B_07", "C_05"}}, .needed = {"C_06"}, .pages = {1}};
  for (int i = 0; i < 20; ++i) {
    const std::vector<DailyOffer> offers = OfferPicker::Pick(wishes);
    ASSERT_EQ(offers.size(), 9);
    EXPECT_THAT(Ids(offers), IsSupersetOf({"Z", "V", "C_02", "B_05", "C_06"}));
    EXPECT_EQ(offers[1]->MergeItemId, "Z");
    EXPECT_EQ(offers[0]->Price, offers[0]->MergeItemId == "X" ? 0 : 5);
    for (const DailyOffer& offer : offers) {
      EXPECT_EQ(offer->Left(), 5);
      EXPECT_TRUE(offer->MergeItemId != "B_05" || offer->Price == 50);
      EXPECT_NE(offer->MergeItemId, "B_01") << "not for sale";
    }
  }
  EXPECT_TRUE(OfferPicker::Pick({.pages = {2}}).empty()) << "five items can't fill six places";
}

TEST_F(OffersTest, OffersAreRenewedEveryEightHoursOrByAnAd) {
  User().Model().MergeLevel = 1;
  User().Save();
  EXPECT_TRUE(DailyOffers::RefreshDailyOffersItem().empty());
  ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Increase("41");
  ASSERT_TRUE(DailyOfferTimer::IsDailyOfferOpen());

  const std::vector<DailyOffer> first = DailyOffers::RefreshDailyOffersItem();
  ASSERT_EQ(first.size(), 9);
  EXPECT_EQ(DailyOffers::GetDailyOffersRefreshLeftSeconds(), 8 * kHour);
  PassSeconds(8 * kHour - 1);
  EXPECT_EQ(DailyOffers::RefreshDailyOffersItem(), first);
  PassSeconds(1);
  const std::vector<DailyOffer> second = DailyOffers::RefreshDailyOffersItem();
  EXPECT_NE(second, first);

  PassSeconds(kHour);
  EXPECT_TRUE(DailyOffers::OnDailyOfferAdRewarded());
  EXPECT_NE(DailyOffers::RefreshDailyOffersItem(), second);
  EXPECT_EQ(DailyOffers::GetDailyOffersAdCountDown(), 2 * kHour);
  EXPECT_EQ(DailyOffers::GetDailyOffersRefreshLeftSeconds(), 7 * kHour) << "an ad does not move the time";

  Shop().Model().DailyOffers.clear();
  EXPECT_EQ(DailyOffers::RefreshDailyOffersItem().size(), 9) << "nobody waits hours before an empty shelf";
  EXPECT_EQ(DailyOffers::GetDailyOffersRefreshLeftSeconds(), 7 * kHour);

  Restart();
  EXPECT_EQ(Shop().Model().DailyOffers.size(), 9);
}

TEST_F(OffersTest, KeepsOffersWhenTooFewItemsAreAvailable) {
  ASSERT_TRUE(DailyOffers::ResetDailyOffers(true));
  const std::vector<DailyOffer> before = Shop().Model().DailyOffers;
  ProxyManager::Get<MergeProxy>()->GetMergeItemAt(0, 0).Take();
  PassSeconds(kHour);
  EXPECT_FALSE(DailyOffers::OnDailyOfferAdRewarded());
  EXPECT_FALSE(DailyOffers::ResetDailyOffers(true));
  EXPECT_EQ(Shop().Model().DailyOffers, before);
  EXPECT_EQ(DailyOffers::GetDailyOffersRefreshLeftSeconds(), 8 * kHour) << "else an open store would try every second";
  EXPECT_EQ(DailyOffers::GetDailyOffersAdCountDown(), 0);
}

TEST_F(OffersTest, OffersItemsThatHelpVisibleOrders) {
  BoardHooks::Instance().ShownOrders = [] { return std::vector<int>{kOrder}; };
  ASSERT_TRUE(DailyOffers::ResetDailyOffers(true));
  const DailyOffer helping = DailyOffers::FindInSellDailyOffer("B_05");
  ASSERT_TRUE(helping);
  EXPECT_EQ(helping->_src, 2);
  EXPECT_FALSE(DailyOffers::FindInSellDailyOffer("Z"));
  EXPECT_TRUE(DailyOffers::FindInSellDailyOffer("Z", "2"));
}

TEST_F(OffersTest, UnlockLevelDependsOnFirstInstalledVersion) {
  struct Case {
    const char* version;
    int level;
    bool open;
  };
  for (const auto& [version, level, open] : {Case{"2.0.8", 5, false}, Case{"2.0.8", 6, true}, Case{"2.1.0", 9, false},
                                             Case{"2.1.0", 10, true}, Case{"2.1.2", 50, false}}) {
    engine::Preferences::Instance().SetString("ActivateVersion", version);
    User().Model().MergeLevel = level;
    User().Save();
    EXPECT_EQ(DailyOfferTimer::IsDailyOfferOpen(), open) << version << " at level " << level;
  }
}

}  // namespace
}  // namespace game
