#include "engine/ui/Group.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/LocalText.h"
#include "game/merge/board/BoardHooks.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/shop/store/OpenStore.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/ui/AtCounter.h"
#include "game/ui/dialogs/MergeTipDialog.h"
#include "shop/store/StoreTest.h"

namespace game {
namespace {

// Each way into the store opens it at what the player is short of.
TEST_F(StoreTest, OpensAtTheSectionThePlayerNeeds) {
  struct Case {
    StoreButton door;
    int gems;
    const char *shown, *hidden;
  };
  const Case cases[] = {
      {StoreButton::Diamonds, 0, "DiamondModule", "EnergyModule"},
      {StoreButton::Energy, 0, "EnergyModule", "DiamondModule"},
      {StoreButton::Shop, 50, "DiamondModule", "EnergyModule"},
      {StoreButton::Shop, 150, "EnergyModule", "DiamondModule"},
  };
  for (const Case& one : cases) {
    SCOPED_TRACE(one.shown);
    SetGems(one.gems);
    OpenStoreFrom(one.door);
    hands_.Wait(kSlides);
    EXPECT_TRUE(Shows(one.shown));
    EXPECT_FALSE(Shows(one.hidden));
    hands_.Tap("Panel/CloseBtn");
    hands_.Wait(kSlides);
    ASSERT_FALSE(UIExtension::HasUIForm(UIFormType::MergePurchaseDialog));
  }
}

TEST_F(StoreTest, BubblesWaitOnlyForShopsOpenedFromTheBoard) {
  using Place = PackDialogData::Place;
  PackSales::CheckIfFirstOpen(*DataTableUtils::GetPurchaseItem("NewArtistPack"));
  const auto offerPack = [](Place place) {
    return [=] {
      UIExtension::OpenUIForm(UIFormType::SpecialOfferDialog,
                              std::make_shared<PackDialogData>(PackDialogData{.SourcePlace = place}));
    };
  };
  const auto payBubble = [](StorePlace place) {
    return [=] { User().UseDiamond(Gems() + 1, {.SourcePlace = place}); };
  };
  struct Case {
    const char* name;
    std::function<void()> open;
    bool isAtCounter, pauses;
  };
  const Case cases[] = {
      {"counter of gems", [] { OpenStoreFrom(StoreButton::Diamonds); }, true, true},
      {"counter of energy", [] { OpenStoreFrom(StoreButton::Energy); }, true, true},
      {"store button", [] { OpenStoreFrom(StoreButton::Shop); }, true, true},
      {"store button at home", [] { OpenStoreFrom(StoreButton::Shop); }, false, false},
      {"bubble", payBubble(StorePlace::MergeSceneInfoBuyBubble), true, true},
      {"grey item", payBubble(StorePlace::DoNotCare), true, false},
      {"pack on the board", offerPack(Place::MergeSceneGiftList), true, true},
      {"pack that came by itself", offerPack(Place::DoNotCare), true, false},
  };
  const auto closeShops = [this] {
    SetGems(Gems() + 1);  // no pack is offered to who has enough gems now
    for (const int form : {UIFormType::MergePurchaseDialog, UIFormType::SpecialOfferDialog}) {
      UIExtension::CloseUIForm(form);
    }
    hands_.Wait(1);
  };
  int pauses = 0, resumes = 0;
  BoardHooks::Instance().PauseBubbles.Add([&] { ++pauses; });
  BoardHooks::Instance().ResumeBubbles.Add([&] { ++resumes; });
  for (const Case& one : cases) {
    SCOPED_TRACE(one.name);
    AtCounter::Instance().GoHome.Clear();
    if (one.isAtCounter) AtCounter::Instance().GoHome.Add([] {});
    pauses = resumes = 0;
    one.open();
    hands_.Wait(1);
    EXPECT_EQ(pauses, one.pauses);
    EXPECT_EQ(resumes, 0);
    closeShops();
    EXPECT_EQ(resumes, 1);
  }
}

TEST_F(StoreTest, AllowsOnlyClosingWhileItOpens) {
  UIExtension::OpenUIForm(UIFormType::MergePurchaseDialog);
  hands_.Wait(0.4);
  EXPECT_THROW(hands_.Tap("Gem100/MoneyButton"), engine::PlayError);
  hands_.Tap("Panel/CloseBtn");
  hands_.Wait(kSlides);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::MergePurchaseDialog));
}

// With few goods the page is short and doesn't scroll.
TEST_F(StoreTest, PageEndsBelowTheLastProduct) {
  const auto endOf = [this](const char* name) { return Part(name).Place().WorldCorners().front().y; };
  PackSales::CheckIfFirstOpen(*DataTableUtils::GetPurchaseItem("MiniBundle"));
  Open({});
  const float screenEnd = endOf("DollarTab");
  EXPECT_LE(endOf("Sheet"), screenEnd) << "packs fill it";
  User().SetMergeLevel(1);
  hands_.Wait(1.1);
  EXPECT_GT(endOf("Sheet"), screenEnd);
  EXPECT_LT(endOf("Foot"), endOf("DiamondModule"));
}

TEST_F(StoreTest, TabsAndPlusButtonsOpenTheirSections) {
  Open({});
  EXPECT_FALSE(Shows("ValueArea")) << "the home page has its own counters";
  UIExtension::CloseUIForm(UIFormType::MergePurchaseDialog);
  hands_.Wait(1);
  AtCounter::Instance().GoHome.Add([] {});
  Open({});
  hands_.Tap("DiamondToggle");
  hands_.Wait(0.5);
  EXPECT_TRUE(Shows("EnergyModule"));
  hands_.Tap("ValueArea/Diamond");
  hands_.Wait(0.5);
  EXPECT_TRUE(Shows("DiamondModule"));
  EXPECT_FALSE(Shows("EnergyModule"));
  hands_.Tap("DiamondToggle");
  EXPECT_TRUE(Shows("EnergyModule")) << "the tab was off again";
}

// This applies to anything in the game that costs more gems than the player has.
TEST_F(StoreTest, OpensAutomaticallyWhenGemsRunShort) {
  EXPECT_FALSE(User().UseDiamond(Gems() + 1, UseDiamondExtParameters()));
  hands_.Wait(kSlides);
  EXPECT_TRUE(Shows("DiamondModule"));
  EXPECT_GT(Part("MessageHandler").Get<engine::Group>()->Alpha(), 0) << "it says why";
  EXPECT_EQ(TextIn("MessageHandler"), LocalText("61257"));
}

TEST_F(StoreTest, BuyerGroupSeesNoAdsDuringLimitedGift) {
  CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true);
  User().SetMergeLevel(16);
  PackSales::CheckIfFirstOpen(*DataTableUtils::GetPurchaseItem(PackSales::kLimitedGift));
  Open({});
  EXPECT_FALSE(Shows("GemAd"));
  EXPECT_TRUE(Shows("Gem700"));
  hands_.ShiftClock(1);
  hands_.Wait(1.1);
  EXPECT_TRUE(Shows("GemAd")) << "the store is still open";
  hands_.Tap("Panel/CloseBtn");
  hands_.Wait(kSlides);
  Open({});
  EXPECT_TRUE(Shows("GemAd"));
  Shop().Model().AllPurchaseTimes = 1;
  Shop().Save();
  UIExtension::OpenUIForm(UIFormType::IAPTaskUnlockDialogExp3);
  hands_.Wait(kSlides);
  EXPECT_FALSE(
      UIExtension::GetUIForm(UIFormType::IAPTaskUnlockDialogExp3)->Object().FindInChildren("AdButton")->Active())
      << "nor after a payment a moment ago";
}

TEST_F(StoreTest, SectionsExplainThemselves) {
  struct Case {
    const char *section, *title, *words;
  };
  const Case cases[] = {{"EnergyModule", "51001", "62004"},
                        {"DailyOffersModule", "61229", "62005"},
                        {"StoryBoxModule", "50091", "62004"}};
  OpenAt(PurchaseModule::Energy);
  EXPECT_FALSE(Shows("StoryBoxModule")) << "nothing is sold there";
  for (const Case& one : cases) {
    SCOPED_TRACE(one.section);
    for (const Case& other : cases) Part(other.section).SetActive(&other == &one);
    hands_.Wait(0.1);
    hands_.Tap(std::string(one.section) + "/Heading/Beside");
    hands_.Wait(0.5);
    const engine::SceneObject& tip = UIExtension::GetUIForm<MergeTipDialog>()->Object();
    EXPECT_EQ(tip.FindInChildren("Title")->Get<engine::Label>()->Text(), LocalText(one.title));
    EXPECT_EQ(tip.FindInChildren("Message")->Get<engine::Label>()->Text(), LocalText(one.words));
    hands_.Tap("OkBtn");
    hands_.Wait(0.5);
  }
}

TEST_F(StoreTest, BadgeAppearsForNewAdOffers) {
  EXPECT_TRUE(AdOffers::HasNewOffers());
  for (const char* product : {"EnergyAd", "GemAd"}) {
    EXPECT_TRUE(AdOffers::HasNewOffers());
    Shop().GetPurchaseItemModel(product).LastPurchaseTime = TimeUtils::GetTimeStampSeconds();
    Shop().Save();
  }
  EXPECT_FALSE(AdOffers::HasNewOffers());
  hands_.ShiftClock(0.1);
  EXPECT_TRUE(AdOffers::HasNewOffers());
  Open({});
  EXPECT_TRUE(AdOffers::HasNewOffers()) << "the player has not taken them";
}

}  // namespace
}  // namespace game
