#include "engine/app/VisibleObject.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/shop/store/packs/NoAdsDialog.h"
#include "game/ui/dialogs/rewards/RewardDialogItem.h"
#include "shop/store/StoreTest.h"

namespace game {
namespace {

using testing::ElementsAre;

// The price rises with each purchase, so an accidental second one would hurt.
TEST_F(StoreTest, DoubleTapSpendsGemsOnce) {
  OpenAt(PurchaseModule::Energy);
  const int energy = Energy();
  hands_.Tap("Energy100/DiamondButton");
  hands_.Step();
  try {
    hands_.Tap("Energy100/DiamondButton");
  } catch (const engine::PlayError&) {
  }
  EXPECT_EQ(Gems(), 190);
  EXPECT_EQ(Energy(), energy + 100);
  hands_.Wait(1.1);
  EXPECT_EQ(TextIn("Energy100/DiamondButton"), "15");
}

TEST_F(StoreTest, OffersGemsToPlayersWhoLackThem) {
  SetGems(3);
  OpenAt(PurchaseModule::Energy);
  hands_.Tap("Energy100/DiamondButton");
  for (const double pause : {0.02, 0.3}) {
    hands_.Wait(pause);
    hands_.Tap("Gem100/MoneyButton");
  }
  hands_.Wait(0.5);
  EXPECT_THROW(hands_.Tap("YesBtn"), engine::PlayError) << "a second tap asks for money";
  EXPECT_TRUE(Shows("DiamondModule"));
  EXPECT_EQ(Gems(), 3);
  EXPECT_EQ(Bought("Energy100"), 0);
}

TEST_F(StoreTest, ChargesOnceAndOnlyAfterConfirmation) {
  OpenAt(PurchaseModule::Gem);
  hands_.Tap("Gem100/MoneyButton");
  Part("Gem100/MoneyButton").Get<engine::Button>()->Click();
  hands_.Wait(0.5);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::GlobalToast)) << "the store has not answered yet";
  hands_.Tap("NoBtn");
  hands_.Wait(0.5);
  EXPECT_EQ(Gems(), 200);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::RewardDialog));

  hands_.Tap("Gem100/MoneyButton");
  hands_.Wait(0.5);
  hands_.Tap("YesBtn");
  hands_.Wait(0.2);
  EXPECT_EQ(Gems(), 300);
  EXPECT_EQ(Bought("Gem100"), 1);
}

// The goods arrive whatever happens to the screen in the meantime.
TEST_F(StoreTest, DeliversPurchasesAfterTheStoreCloses) {
  OpenAt(PurchaseModule::Gem);
  hands_.Tap("Gem100/MoneyButton");
  hands_.Wait(0.5);
  UIExtension::CloseUIForm(UIFormType::MergePurchaseDialog);
  hands_.Wait(0.6);
  hands_.Tap("YesBtn");
  hands_.Wait(0.5);
  EXPECT_EQ(Gems(), 300);
}

TEST_F(StoreTest, AdsGrantEnergyUntilTheDailyLimit) {
  OpenAt(PurchaseModule::Energy);
  const int energy = Energy();
  hands_.Tap("EnergyAd/AdButton");
  hands_.Wait(5);
  hands_.Tap("ThanksBtn");
  hands_.Wait(0.5);
  EXPECT_EQ(Energy(), energy + 25);
  EXPECT_FALSE(Shows("EnergyAd/AdButton"));
  EXPECT_EQ(TextIn("TimesCount"), "(9/10)");

  Shop().GetPurchaseItemModel("EnergyAd").PurchaseTimes = 10;
  Shop().Save();
  hands_.Wait(1.1);
  EXPECT_EQ(TextIn("EnergyAd/CountDownButton"), TextIn("EnergyCountDown"));
}

TEST_F(StoreTest, PackGrantsAllShownItemsAndDisappears) {
  PackSales::CheckIfFirstOpen(*DataTableUtils::GetPurchaseItem("NewArtistPack"));
  Open({});
  engine::SceneObject* card = nullptr;
  for (SpecialOfferProductHelper* pack : Store().GetBelow<SpecialOfferProductHelper>()) {
    if (!card) card = &pack->Object();
  }
  ASSERT_TRUE(card);
  std::vector<std::string> shown;
  for (MergePurchaseItem* item : card->GetBelow<MergePurchaseItem>()) {
    shown.push_back(item->Object().Find("Num")->Get<engine::Label>()->Text());
  }
  card->Find("BuyButton")->Get<engine::Button>()->Click();
  hands_.Wait(0.5);
  hands_.Tap("YesBtn");
  hands_.Wait(0.5);
  int given = 0;
  for (RewardDialogItem* item :
       UIExtension::GetUIForm(UIFormType::RewardDialog)->Object().GetBelow<RewardDialogItem>()) {
    if (item->Object().Active()) ++given;
  }
  EXPECT_EQ(given, std::ssize(shown));
  EXPECT_FALSE(things_.empty());
  Collect();
  EXPECT_FALSE(card->ActiveInTree());
}

TEST_F(StoreTest, PacksIgnoreTapsWhileAppearing) {
  struct Case {
    void (*open)();
    const char* price;
  };
  constexpr Case kCases[] = {
      {[] { UIExtension::OpenUIForm(UIFormType::SpecialOfferDialog, PackDialog::Sample()); }, "BuyButton"},
      {[] { UIExtension::OpenUIForm(UIFormType::SpecialGiftDialog, PackDialog::Sample()); }, "MiniBundle/BuyButton"},
      {NoAdsDialog::ClickNoAdsEntry, "PurchaseButton"}};
  for (const auto& [open, price] : kCases) {
    open();
    hands_.Wait(0.1);
    const auto tap = [this, price = price] {
      hands_.Tap(price);
      hands_.Wait(0.5);
      return !engine::FindVisible("YesBtn").empty();
    };
    EXPECT_FALSE(tap()) << price << ": the tap was meant for the page below";
    EXPECT_TRUE(tap()) << price;
    hands_.Tap("NoBtn");
    hands_.Wait(0.5);
    for (const int form : {UIFormType::SpecialOfferDialog, UIFormType::SpecialGiftDialog}) {
      UIExtension::CloseUIForm(form);
    }
  }
}

TEST_F(StoreTest, ReportsWherePlayersOpenItemInfo) {
  PackSales::CheckIfFirstOpen(*DataTableUtils::GetPurchaseItem("NewArtistPack"));
  using Page = TLog::ItemInfoSource;
  std::optional<Page> asked;
  PlayerHooks::Instance().ShowItemInfo = [&](const std::string&, Page page) { asked = page; };
  constexpr std::pair<int, Page> kPages[] = {{UIFormType::MergePurchaseDialog, Page::MergePurchaseItem},
                                             {UIFormType::SpecialOfferDialog, Page::SpecialOfferDialog},
                                             {UIFormType::SpecialGiftDialog, Page::SpecialGiftDialog},
                                             {UIFormType::InfiniteEnergyDialog, Page::InfiniteEnergyDialog}};
  for (const auto& [form, page] : kPages) {
    UIExtension::OpenUIForm(form, form == UIFormType::MergePurchaseDialog ? engine::Value() : PackDialog::Sample());
    hands_.Wait(kSlides);
    for (MergePurchaseItem* item : UIExtension::GetUIForm(form)->Object().GetBelow<MergePurchaseItem>()) {
      engine::SceneObject* info = item->Object().Find("Info");
      if (info && info->ActiveInTree()) info->Get<engine::Button>()->Click();
    }
    EXPECT_EQ(asked, page) << form;
    UIExtension::CloseUIForm(form);
  }
}

}  // namespace
}  // namespace game
