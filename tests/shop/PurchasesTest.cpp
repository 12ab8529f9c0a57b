#include "engine/scene/World.h"
#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/records/Facts.h"
#include "game/player/profile/Payer.h"
#include "game/shop/grants/IAPManager.h"
#include "game/shop/store/products/IAPProductHelper.h"
#include "shop/ShopTest.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::Pair;

class PurchasesTest : public ShopTest {
 protected:
  PurchasesTest()
      : ShopTest({{.ProductKey = "Energy100", .Module = 2, .Energy = 100, .PriceType = 2, .Price = "10,20,40"},
                  {.ProductKey = "Trunk",
                   .ProductIdAndroid = "store.trunk",
                   .Module = 1,
                   .Diamond = 30,
                   .Energy = 5,
                   .Coin = 7,
                   .MergeItems = "A,B,A",
                   .PriceType = 1,
                   .Price = "1.99"},
                  {.ProductKey = "StoryBox", .Module = 5, .MergeItems = "B,A", .PriceType = 2, .Price = "5"},
                  {.ProductKey = "DisableAds", .ProductIdAndroid = "store.ads", .PriceType = 1, .Price = "4.99"},
                  {.ProductKey = "MiniBundle", .PriceType = 1, .Price = "1.99"},
                  {.ProductKey = "LuxuryBundle", .PriceType = 1, .Price = "4.99"},
                  {.ProductKey = "MegaBundle", .PriceType = 1, .Price = "9.99"},
                  {.ProductKey = "NewArtistPack", .PriceType = 1, .Price = "1.99"},
                  {.ProductKey = "SpecialArtistPack", .PriceType = 1, .Price = "4.99"},
                  {.ProductKey = "SpecialLimited-timeGift", .PriceType = 1, .Price = "0.99"}}) {}

  static void Buy(const char* key) { CompletePurchase(Row(key), PackRewards(Row(key), StoreReasons(Row(key)))); }
  static std::string SdkRecord(const char* event, const char* field) {
    const auto* record = framework::Recorder::Instance().Last("Sdk", event);
    return record ? record->Get(field) : "";
  }
};

TEST_F(PurchasesTest, GrantsAndSavesPurchasesTogether) {
  const int& granted = Count(EventId::PurchaseGranted);
  bool rewarded = false;
  const auto give = [&](const std::string&) {
    rewarded = true;
    Buy("Trunk");
  };
  IAPManager::Instance().BuyProductID("store.trunk", {.give = give});
  Step(3);
  ASSERT_TRUE(rewarded);
  EXPECT_EQ(SdkRecord("pay_order", "payment_status"), "success");
  EXPECT_EQ(granted, 1);
  EXPECT_THAT(things_, ElementsAre(Pair("A", 2), Pair("B", 1)));

  engine::Store::Instance().Flush();
  KillAndRestart();
  EXPECT_EQ(Gems(), 80);
  EXPECT_EQ(Coins(), 17);
  EXPECT_EQ(Energy(), 105);
  EXPECT_EQ(Record("Trunk").PurchaseTimes, 1);
  EXPECT_THAT(Record("Trunk").allPurchaseTimes, ElementsAre(Record("Trunk").LastPurchaseTime));
  EXPECT_TRUE(PurchaseProxy::HasPurchasedAnyProduct());
  EXPECT_TRUE(Payer::IsIAPPurchasedUser());
  EXPECT_EQ(Facts::Instance().Get("total_pay_num"), "1");
  EXPECT_FLOAT_EQ(Payer::TotalPayment(), 1.99f);
}

TEST_F(PurchasesTest, CrashLosesNeitherGemsNorPurchase) {
  for (const bool reachesDisk : {false, true}) {
    engine::Store::Instance().Flush();
    ASSERT_TRUE(User().UseDiamond(10, UseDiamondExtParameters()));
    Buy("Energy100");
    if (reachesDisk) engine::Store::Instance().Flush();
    KillAndRestart();
    EXPECT_EQ(Gems(), reachesDisk ? 40 : 50);
    EXPECT_EQ(Energy(), reachesDisk ? 200 : 100);
    EXPECT_EQ(Record("Energy100").PurchaseTimes, reachesDisk ? 1 : 0);
  }
}

TEST_F(PurchasesTest, AFailedPaymentGivesNothing) {
  framework::Script::Instance().Plan("Purchases.buy", framework::Outcome::Fail(7));
  int failure = 0;
  IAPManager::Instance().BuyProductID(
      "store.trunk", {.give = [](const std::string&) { FAIL(); }, .refused = [&](int code) { failure = code; }});
  Step(3);
  EXPECT_EQ(failure, 7);
  EXPECT_EQ(SdkRecord("pay_order", "purchase_fail"), "7");
  EXPECT_EQ(Payer::TotalPurchaseTimes(), 0);
  EXPECT_FALSE(Payer::IsIAPPurchasedUser());
}

TEST_F(PurchasesTest, GrantsPendingPaymentOnceTheStoreConfirms) {
  framework::Script::Instance().Plan("Purchases.buy", {framework::Outcome::Kind::NoAnswer});
  IAPManager::Instance().BuyProductID("store.trunk", {});
  Restart();
  framework::Script::Instance().Plan("Purchases.recall", framework::Outcome::Fail(7));
  for (const int gems : {50, 80, 80}) {
    IAPManager::Instance().FinishPendingPayments();
    Step(3);
    EXPECT_EQ(Gems(), gems);
  }
}

// These products are in no table, and give their goods directly.
TEST_F(PurchasesTest, UnlistedProductsGrantTheirGoods) {
  std::map<int, int> boosters;
  int seconds = 0;
  PlayerHooks::Instance().AddBooster = [&](int booster, int count, auto) { boosters[booster] += count; };
  PlayerHooks::Instance().AddFreeLives = [&](int more) { seconds += more; };
  const int gems = Gems();
  IAPManager::Instance().BuyProductID("quenby.new.players.gift2_v1_99", {});
  Step(3);
  EXPECT_EQ(Gems(), gems + 2000);
  EXPECT_THAT(boosters, ElementsAre(Pair(0, 2), Pair(1, 2), Pair(2, 2), Pair(3, 2)));
  EXPECT_EQ(seconds, 1800);
  EXPECT_TRUE(Payer::IsIAPPurchasedUser());
  EXPECT_FALSE(PurchaseProxy::HasPurchasedAnyProduct()) << "the shop doesn't sell it";
}

TEST_F(PurchasesTest, OldSavesKeepPayerStatusAndHistory) {
  engine::Store::Instance().Flush();  // saves the new player's own data
  engine::Preferences::Instance().SetInt("kIAPPurchasedUser", 1);
  engine::Preferences::Instance().SetInt("total_purchase_times", 2);
  engine::Preferences::Instance().SetFloat("total_payment", 3.98f);
  engine::Settings::Instance().SetString(
      "PurchaseProxy",
      R"({"PurchaseItems":[{"Key":"Trunk","PurchaseModule":1,"PurchaseTimes":2,"LastPurchaseTime":7,)"
      R"("FirstShownTime":3,"OneRoundPurchaseTimes":1,"allPurchaseTimes":[5,7],"OpenTime":3}],"AllPurchaseTimes":2})");
  engine::Settings::Instance().SetString(
      "StatusProxy", R"({"PurchaseSave":{"Histories":{"Trunk":[{"ProductKey":"Trunk","ProductName":"Trunk",)"
                     R"("BuyTime":"2025-01-31T12:00:00","RestartMark":"x"}]},"MostExpensiveBuy":{}}})");
  engine::Store::Instance().Flush();
  KillAndRestart();
  for (const char* bought : {"", "Energy100"}) {
    if (*bought) Buy(bought);
    EXPECT_TRUE(PurchaseProxy::HasPurchasedAnyProduct());
    EXPECT_EQ(Payer::TotalPurchaseTimes(), 2);
    EXPECT_FLOAT_EQ(Payer::TotalPayment(), 3.98f);
    EXPECT_EQ(Shop().Model().AllPurchaseTimes, 2);
    const auto at = engine::FromNumber<sys_seconds>;
    EXPECT_THAT(Record("Trunk").allPurchaseTimes, ElementsAre(at(5), at(7)));
    EXPECT_EQ(ProxyManager::Get<StatusProxy>()->Model().PurchaseSave.Histories["Trunk"].size(), 1);
  }
}

TEST_F(PurchasesTest, ThePriceRisesWithEachPurchaseUntilTheNextDay) {
  const auto price = [] { return Shop().GetPrice(Row("Energy100")); };
  EXPECT_EQ(price(), 10);
  EXPECT_TRUE(Shop().Model().PurchaseItems.empty()) << "to ask for a price is no purchase";
  for (const float expected : {10, 20, 40, 40}) {
    EXPECT_EQ(price(), expected);
    Buy("Energy100");
  }
  EXPECT_FALSE(PurchaseProxy::HasPurchasedAnyProduct()) << "gems are no money";
  Shop().RefreshEnergySection();
  EXPECT_EQ(price(), 40);
  PassSeconds(kDay);
  Shop().RefreshEnergySection();
  EXPECT_EQ(price(), 10);

  Buy("Energy100");
  PassSeconds(kDay);
  Buy("Energy100");
  EXPECT_EQ(price(), 20) << "bought before anybody looked at the clock";
}

// Both tables of the phone's store have these products. Only the one for this player counts.
TEST_F(PurchasesTest, DailyProductsAreCountedAnewEachDay) {
  LoadTable<DRPurchaseItem>({{.Id = 1, .ProductKey = "Energy100", .Module = 2, .PriceType = 2, .Price = "10"},
                             {.Id = 2, .ProductKey = "Trunk", .Module = 1, .PriceType = 1, .Price = "2"}});
  const std::vector<DRPurchaseItemBase> products = GetAllPurchaseItemBase();
  ASSERT_EQ(products.size(), 2);
  EXPECT_EQ(DRPurchaseItemExtension::GetPrice(products[1]), "2");
  for (const DRPurchaseItemBase& product : products) Shop().OnPurchaseSuccess(product);
  EXPECT_TRUE(PurchaseProxy::HasPurchasedAnyProduct());
  Shop().ResetEnergey();
  EXPECT_EQ(Record("Energy100").PurchaseTimes, 0);
  EXPECT_EQ(Record("Trunk").PurchaseTimes, 1);

  const DRPurchaseItemBase other(DRPurchaseItemIAP{.ProductKey = "Gem100", .Chapter = 3, .More = "x", .Discount = "9"});
  EXPECT_EQ(other.ProductKey + other.Discount, "Gem1009");
  EXPECT_EQ(other.Chapter, 3);
}

TEST_F(PurchasesTest, StoryBoxesAreSoldThreeTimesADay) {
  std::string asked;
  PlayerHooks::Instance().ShowItemInfo = [&](const std::string& item, auto) { asked = item; };
  auto object = engine::SceneObject::Make("Box");
  const engine::SceneObject& countDown = object->AddChild("StoryBoxCountDown");
  for (const char* text : {"Num", "StoryBoxCountDownText"}) object->AddChild(text).Add<engine::Label>();
  auto& box = engine::Binder::Add<StoryBoxProductHelper>(*object);
  box.ProductKey = "StoryBox";
  engine::World::Instance().AddScene("Shop").Adopt(std::move(object));
  for (int day = 0; day < 2; ++day) {
    for (int bought = 0; bought < 3; ++bought) {
      box.Refresh();
      EXPECT_FALSE(countDown.Active()) << bought;
      Buy("StoryBox");
    }
    box.Refresh();
    EXPECT_TRUE(countDown.Active());
    PassSeconds(kDay);
  }
  box.ClickInfoButton();
  EXPECT_EQ(asked, "B");
}

TEST_F(PurchasesTest, OnlyTheNoAdsProductDisablesAds) {
  Buy("Trunk");
  EXPECT_FALSE(JLAdManager::NoAds());
  Buy("DisableAds");
  EXPECT_TRUE(JLAdManager::NoAds());
}

TEST_F(PurchasesTest, HistoryKeepsLast120PurchasesAndMostExpensive) {
  PurchaseSave& history = ProxyManager::Get<StatusProxy>()->Model().PurchaseSave;
  history.AddBuyHistory("Bundles", "MegaBundle");
  for (int i = 0; i < 120; ++i) history.AddBuyHistory("Bundles", "MiniBundle");
  history.AddBuyHistory("Bundles", "no such product");
  EXPECT_EQ(history.Histories["Bundles"].size(), 120);
  EXPECT_EQ(history.Histories["Bundles"].front().ProductKey, "MiniBundle");
  EXPECT_EQ(history.MostExpensiveBuy["Bundles"].ProductKey, "MegaBundle");

  const engine::DateTime now = engine::DateTime::Now();
  EXPECT_TRUE(history.GetLastBuy("Bundles", now, now));
  EXPECT_FALSE(history.GetLastBuy("Bundles", now.AddSeconds(1), now.AddSeconds(9)));
  EXPECT_FALSE(history.GetLastBuy("nothing", now, now));
}

TEST_F(PurchasesTest, OldSavesKeepPackTimesButRestartBundles) {
  const auto at = engine::FromNumber<local_seconds>;
  EXPECT_TRUE(Shop().Model().PurchaseItems.empty());
  EXPECT_EQ(Shop().Model().SpecialGiftDate, "");
  EXPECT_EQ(Shop().Model().SpecialOffersTimestamp, kNow);
  Record("MegaBundle").OpenTime = at(77);
  Record("NewArtistPack").FirstShownTime = at(5);
  Record("SpecialArtistPack").OpenTime = at(6);
  Shop().Model().InfiniteEnergyTimestamp = at(8);
  Shop().Model().LimitedGiftTimestamp = at(9);
  Shop().Model().SpecialGiftDate = "2024-01-31";
  Shop().Save();
  Restart();
  EXPECT_EQ(Record("MegaBundle").OpenTime, TimeUtils::kNever);
  EXPECT_EQ(Record("NewArtistPack").OpenTime, at(5));
  EXPECT_EQ(Record("SpecialArtistPack").OpenTime, at(6));
  EXPECT_EQ(Record("SpecialLimited-timeGift").OpenTime, at(9));
  EXPECT_EQ(Shop().Model().SpecialGiftDate, "1970-01-01");

  Record("MegaBundle").OpenTime = at(99);
  Shop().Save();
  Restart();
  EXPECT_EQ(Record("MegaBundle").OpenTime, TimeUtils::kNever) << "at each start";
}

}  // namespace
}  // namespace game
