#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"
#include "game/data/DataTableUtils.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/RFMHelper.h"
#include "game/player/rewards/Flight.h"
#include "game/scenes/SceneProcedures.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/refill/MergeAddDiamondDialog.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/shop/refill/ShowAddEnergyDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

// A new player at the counter who has run out of energy.
class RefillTest : public RoadTest {
 protected:
  void Arrive(const std::map<std::string, std::string>& settings = {}) {
    Begin(settings);
    Silence({"SeasonFlow::Check", "PackEntries::CheckFirstOpen"});
    GoToCounter();
    hands_->Tap("Cell3_3");
  }
  static void SpendAllEnergy() { Power().CostPower(CostPowerScene::MergeItem, Energy(), true); }
  // Taps the box without energy and returns the dialog, which ignores taps in its first second.
  template <class Dialog>
  Dialog* TapEmptyBox(int form) {
    SpendAllEnergy();
    hands_->Tap("Cell3_3");
    hands_->Wait(1.2);
    return UIExtension::GetUIForm<Dialog>(form);
  }
  // Collects the goods from the reward dialog, and waits until they are counted.
  void Collect() {
    hands_->Await("RewardBtn");
    hands_->Wait(0.7);  // a tap that comes sooner may have been meant for the dialog below
    hands_->Tap("RewardBtn");
    hands_->Wait(2.5);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::RewardDialog));
    EXPECT_EQ(Flight::Shown(Counter::Energy), Energy());
    EXPECT_EQ(Flight::Shown(Counter::Diamonds), Gems());
  }
};

TEST_F(RefillTest, FirstRefillIsFreeThenGemsOrAds) {
  Arrive();
  auto* present = TapEmptyBox<MergeAddEnergyFreeDialog>(UIFormType::MergeAddEnergyFreeDialog);
  ASSERT_TRUE(present);
  hands_->Tap("FreeButton");
  present->ClickAddEnergy();
  EXPECT_EQ(Energy(), 100);
  Collect();
  hands_->Tap("Cell3_3");
  EXPECT_EQ(Energy(), 99) << "the game goes on";

  const struct {
    const char* button;
    void (MergeAddEnergyDialog::*again)();
    int energy, gems;
  } ways[] = {
      {"DiamondButton", &MergeAddEnergyDialog::ClickDiamondButton, 100, 10},
      {"DiamondButton", &MergeAddEnergyDialog::ClickDiamondButton, 100, 15},
      {"LessDiamondButton", &MergeAddEnergyDialog::ClickLessDiamondButton, 25, 5},
      {"AdButton", nullptr, 25, 0},
  };
  for (const auto& way : ways) {
    SCOPED_TRACE(way.button);
    auto* dialog = TapEmptyBox<MergeAddEnergyDialog>(UIFormType::MergeAddEnergyNormalDialog);
    ASSERT_TRUE(dialog);
    const int gems = Gems();
    hands_->Tap(way.button);
    if (way.again) (dialog->*way.again)();
    ASSERT_TRUE(StepUntil([] { return Energy() > 0; }));
    EXPECT_EQ(Energy(), way.energy);
    EXPECT_EQ(Gems(), gems - way.gems);
    Collect();
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::MergeAddEnergyNormalDialog));
    const auto* record = framework::Recorder::Instance().Last("Host", "store_purchase");
    ASSERT_TRUE(record);
    EXPECT_EQ(record->Get("energy"), "0") << "what the player had before";
  }
}

TEST_F(RefillTest, QuickBoxTapsBuyNoEnergy) {
  Arrive();
  UIExtension::OpenUIForm(UIFormType::MergeAddEnergyNormalDialog);
  hands_->Wait(0.6);
  ASSERT_TRUE(Sees("DiamondButton", 0));
  EXPECT_THROW(hands_->Tap("DiamondButton"), engine::PlayError);
  hands_->Tap("CloseBtn");
  hands_->Wait(0.6);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::MergeAddEnergyNormalDialog)) << "but they may leave";
}

// The player can return from the store with more gems.
TEST_F(RefillTest, CanRetryRefillAfterGettingMoreGems) {
  Arrive();
  User().AddDiamond(-Gems(), UseDiamondExtParameters());
  UIExtension::OpenUIForm(UIFormType::MergeAddEnergyNormalDialog);
  SpendAllEnergy();
  hands_->Wait(1.2);
  auto* dialog = UIExtension::GetUIForm<MergeAddEnergyDialog>(UIFormType::MergeAddEnergyNormalDialog);
  dialog->ClickDiamondButton();
  dialog->ClickLessDiamondButton();
  EXPECT_EQ(Energy(), 0);
  User().AddDiamond(10, UseDiamondExtParameters());
  dialog->ClickDiamondButton();
  EXPECT_EQ(Energy(), 100);
  EXPECT_EQ(Gems(), 0);
}

TEST_F(RefillTest, SmallRefillIsLimitedToTenPurchases) {
  Arrive();
  auto& bought = Shop().GetPurchaseItemModel("Energy25");
  UIExtension::OpenUIForm(UIFormType::MergeAddEnergyNormalDialog);
  hands_->Wait(1.2);
  SpendAllEnergy();
  auto* dialog = UIExtension::GetUIForm<MergeAddEnergyDialog>(UIFormType::MergeAddEnergyNormalDialog);
  bought.PurchaseTimes = 10;
  Shop().Save();
  dialog->ClickLessDiamondButton();
  EXPECT_EQ(Energy(), 0);
  bought.PurchaseTimes = 9;
  dialog->ClickLessDiamondButton();
  EXPECT_EQ(Energy(), 25);
}

TEST_F(RefillTest, BuyerGroupSeesPacksInsteadOfAds) {
  Arrive({{"campaign", "CPP"}});
  const DRMergePurchaseItem& pack = *DataTableUtils::GetPurchaseItem("ValueEnergy1");
  User().SetMergeLevel(16);
  const struct {
    StoreSource source;
    int form;
    bool onSale, showsPack;
  } cases[] = {{StoreSource::AddEnergy, UIFormType::MergeAddEnergyDialog, false, false},
               {StoreSource::AddEnergy, UIFormType::MergeAddEnergyDialog, true, true},
               {StoreSource::Main, UIFormType::MergeAddEnergyNormalDialog, true, false}};
  for (const auto& one : cases) {
    SCOPED_TRACE(one.form);
    if (one.onSale) PackSales::CheckIfFirstOpen(pack);
    ShowAddEnergyDialog(one.source, "A1_01");
    hands_->Wait(1.2);
    ASSERT_TRUE(UIExtension::HasUIForm(one.form));
    EXPECT_FALSE(Sees("AdImage", 0));
    EXPECT_EQ(Sees("PackerBottom", 0), one.showsPack);
    hands_->Tap("CloseBtn");
    hands_->Wait(1);
    EXPECT_EQ(UIExtension::HasUIForm(UIFormType::ValueEnergyBundleDialog), one.onSale) << "offered to those who refuse";
    UIExtension::CloseUIForm(UIFormType::ValueEnergyBundleDialog);
    hands_->Wait(1);
  }
  Shop().UnifiedData(pack.ProductKey);
  RFMHelper::Instance().SetRFMManually(1, 1);
  ShowAddEnergyDialog(StoreSource::AddEnergy, "A1_01");
  hands_->Wait(1.2);
  const auto price = engine::FindVisible("PackerBottom/BuyButton/Text");
  ASSERT_EQ(price.size(), 1u);
  EXPECT_EQ(price[0].object->Get<engine::Label>()->Text(), "$4.99") << "the same as in the store";
  SpendAllEnergy();
  hands_->Tap("PackerBottom/BuyButton");
  EXPECT_TRUE(StepUntil([] { return !UIExtension::HasUIForm<MergeAddEnergyDialog>(); }, 5))
      << "the player has energy again";
}

TEST_F(RefillTest, ReportsFreeTapsInfoClickToAnalytics) {
  Arrive({{"campaign", "CPP"}});
  User().SetMergeLevel(16);
  SpendAllEnergy();
  PackSales::CheckIfFirstOpen(*DataTableUtils::GetPurchaseItem("SpecialArtistPack"));
  ShowAddEnergyDialog(StoreSource::AddEnergy, "A1_01");
  hands_->Wait(1.2);
  hands_->Tap("Info");
  ASSERT_TRUE(StepUntil([] { return framework::Recorder::Instance().Last("Host", "energy_lack_click"); }));
  EXPECT_EQ(framework::Recorder::Instance().Last("Host", "energy_lack_click")->Get("click_type"), "4");
}

TEST_F(RefillTest, AdGrantsEnergyAfterTheDialogCloses) {
  Arrive();
  auto* dialog = TapEmptyBox<MergeAddEnergyFreeDialog>(UIFormType::MergeAddEnergyFreeDialog);
  ASSERT_TRUE(dialog);
  hands_->Tap("CloseBtn");
  UIExtension::OpenUIForm(UIFormType::MergeAddEnergyNormalDialog);
  hands_->Wait(1.2);
  UIExtension::GetUIForm<MergeAddEnergyDialog>(UIFormType::MergeAddEnergyNormalDialog)->ClickAdButton();
  UIExtension::CloseUIForm(UIFormType::MergeAddEnergyNormalDialog);
  EXPECT_TRUE(StepUntil([] { return Energy() == 25; }));
}

TEST_F(RefillTest, WheelButtonLeadsHome) {
  Arrive();
  UIExtension::OpenUIForm<MergeAddEnergyDialog>();
  hands_->Wait(1.2);
  hands_->Tap("WheelBtn");
  EXPECT_TRUE(StepUntil([] { return !UIExtension::HasUIForm<MergeAddEnergyDialog>(); }, 2));
  EXPECT_TRUE(StepUntil([] { return GameEntry::Procedure().Current<ProcedureDressUpScene>() != nullptr; }));
}

TEST_F(RefillTest, GrantsGemsForMoneyOrLimitedAds) {
  Arrive();
  const auto open = [this] {
    UIExtension::OpenUIForm<MergeAddDiamondDialog>();
    hands_->Wait(1.2);
    return UIExtension::GetUIForm<MergeAddDiamondDialog>();
  };
  const int gems = Gems();
  open()->ClickAdButton();
  ASSERT_TRUE(StepUntil([=] { return Gems() == gems + 5; }));
  Collect();
  open()->ClickAdButton();
  EXPECT_TRUE(Sees("CountDownButton", 0));
  hands_->Wait(5);
  EXPECT_EQ(Gems(), gems + 5) << "too early";
  hands_->ShiftClock(2);
  EXPECT_TRUE(Sees("AdButton", 1));

  framework::Script::Instance().Plan("Purchases.buy", framework::Outcome::Fail(7));
  hands_->Tap("PurchaseButton");
  hands_->Wait(2);
  EXPECT_EQ(Gems(), gems + 5) << "not paid";
  hands_->Tap("PurchaseButton");
  EXPECT_TRUE(StepUntil([=] { return Gems() == gems + 105; }));
  EXPECT_TRUE(PurchaseProxy::HasPurchasedProduct("Gem100"));
  Collect();
  EXPECT_EQ(framework::Recorder::Instance().Count("Host", "store_click"), 2) << "the records hear of each try";

  Shop().GetPurchaseItemModel("GemAd").PurchaseTimes = 10;
  auto* dialog = open();
  dialog->ClickAdButton();
  hands_->Wait(5);
  EXPECT_EQ(Gems(), gems + 105);
  hands_->ShiftClock(24);
  hands_->Wait(1.1);
  dialog->ClickAdButton();
  EXPECT_TRUE(StepUntil([=] { return Gems() == gems + 110; })) << "the next day";
}

}  // namespace
}  // namespace game
