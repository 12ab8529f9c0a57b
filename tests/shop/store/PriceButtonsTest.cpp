#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Text.h"
#include "framework/outside/script/Script.h"
#include "game/Start.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/player/Neighbours.h"
#include "game/player/profile/StatusProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/shop/store/packs/NoAdsDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "player/Belongings.h"
#include "support/Folders.h"
#include "support/TestOptions.h"

namespace game {
namespace {

using framework::Outcome;

enum Payment { Money, ForGems, Film };

/// A button with a price, and where it stands.
struct PriceTag {
  const char* button;
  const char* product;
  Payment payment;
  int form;
  PurchaseModule module = PurchaseModule::None;  ///< of the store
};
constexpr int kStore = UIFormType::MergePurchaseDialog;
constexpr PriceTag kPriceTags[] = {
    {"Gem100/MoneyButton", "Gem100", Money, kStore, PurchaseModule::Gem},
    {"Gem320/MoneyButton", "Gem320", Money, kStore, PurchaseModule::Gem},
    {"Gem1500/MoneyButton", "Gem1500", Money, kStore, PurchaseModule::Gem},
    {"Gem3200/MoneyButton", "Gem3200", Money, kStore, PurchaseModule::Gem},
    {"Gem8500/MoneyButton", "Gem8500", Money, kStore, PurchaseModule::Gem},
    {"GemAd/AdButton", "GemAd", Film, kStore, PurchaseModule::Gem},
    {"Energy100/DiamondButton", "Energy100", ForGems, kStore, PurchaseModule::Energy},
    {"EnergyChest/DiamondButton", "EnergyChest", ForGems, kStore, PurchaseModule::Energy},
    {"EnergyAd/AdButton", "EnergyAd", Film, kStore, PurchaseModule::Energy},
    {"PurchaseButton", "DisableAds", Money, UIFormType::NoAdsDialog},
    {"BuyButton", "CommonPackIAA1", Money, UIFormType::CommonPackerDialog},
    {"BuyButton", "NewArtistPack", Money, UIFormType::SpecialOfferDialog},
    {"BuyButton", "SpecialLimited-timeGift", Money, UIFormType::SpecialLimitedTimeGiftDialog},
    {"BuyButton", "SpecialArtistPack", Money, UIFormType::InfiniteEnergyDialog},
    {"BuyButton", "ValueGem1", Money, UIFormType::ValueDiamondBundleDialog},
    {"BuyButton", "ValueEnergy1", Money, UIFormType::ValueEnergyBundleDialog},
    {"MiniBundle/BuyButton", "MiniBundle", Money, UIFormType::SpecialGiftDialog},
    {"LuxuryBundle/BuyButton", "LuxuryBundle", Money, UIFormType::SpecialGiftDialog},
    {"MegaBundle/BuyButton", "MegaBundle", Money, UIFormType::SpecialGiftDialog},
    {"PurchaseButton", "Gem100", Money, UIFormType::MergeAddDiamondDialog},
    {"AdButton", "GemAd", Film, UIFormType::MergeAddDiamondDialog},
    {"DiamondButton", "Energy100", ForGems, UIFormType::MergeAddEnergyNormalDialog},
    {"LessDiamondButton", "Energy25", ForGems, UIFormType::MergeAddEnergyNormalDialog},
    {"AdButton", "EnergyAd20", Film, UIFormType::MergeAddEnergyNormalDialog},
};

/// A player who has everything that packs ask for, in front of one button after the other. Payments follow the script.
class PriceButtonsTest : public testing::Test {
 protected:
  PriceButtonsTest() {
    Start(app_);
    for (int step = 0; step < 500 && !UIExtension::HasUIForm(UIFormType::PowerBuyDialog); ++step) hands_.Step();
    UIExtension::CloseUIForm(UIFormType::PowerBuyDialog);
    Neighbours::Instance().AddOrderReward = [this](const ItemGift& gift) { things_ += gift.count; };
  }

  /// Calls it for each of them; the player has bought nothing yet.
  template <class Test>
  void ForEach(Test&& test) {
    for (const PriceTag& tag : kPriceTags) {
      SCOPED_TRACE(engine::Format("{0} of the form {1}", tag.button, tag.form));
      tag_ = &tag;
      Forget();
      Show();
      before_ = Owned();
      price_ = tag.payment == ForGems ? static_cast<int>(Shop().GetPrice(Row())) : 0;
      test();
      for (const int form : {tag.form, UIFormType::RewardDialog}) UIExtension::CloseUIForm(form);
      hands_.Wait(0.5);
    }
  }

  void Tap() {
    const UGuiForm* form = UIExtension::GetUIForm(tag_->form);
    ASSERT_TRUE(form) << "nothing is for sale";
    engine::SceneObject* part = &form->Object();
    for (const std::string& name : engine::Split(tag_->button, '/')) part = part->FindDeep(name);
    part->Get<engine::Button>()->Click();
  }
  /// As a finger does it, where it still finds the button.
  void TapAgain() {
    try {
      hands_.Tap(tag_->button);
    } catch (const engine::CannotDo&) {
    }
  }
  static void Plan(const Outcome& outcome) {
    framework::Script::Instance().Always("Purchases.buy", outcome);
    framework::Script::Instance().Always("Ads.show", outcome);
  }
  /// Whoever is stopped after any of the steps has all of it or nothing.
  void PassTime(double seconds) {
    for (double left = seconds; left > 0; left -= engine::Clock::kHeadlessStep) {
      hands_.Step();
      ASSERT_EQ(Owned(), TimesBought() > 0 ? AfterPurchase() : before_);
    }
  }
  int TimesBought() const { return Shop().GetPurchaseItemModel(Row()).PurchaseTimes; }
  bool CostsGems() const { return tag_->payment == ForGems; }
  void CloseForm() { UIExtension::CloseUIForm(tag_->form); }
  void LoseGems() {
    User().Model().DiamondCount = 0;
    before_ = Owned();
  }

 private:
  struct Goods {
    int energy, coins, gems, things;
    friend bool operator==(const Goods&, const Goods&) = default;
  };

  const DRMergePurchaseItem& Row() const { return *DataTableUtils::GetPurchaseItem(tag_->product); }
  Goods Owned() const { return {Energy(), Coins(), Gems(), things_}; }
  Goods AfterPurchase() const {
    const DRMergePurchaseItem& row = Row();
    const int things = row.MergeItems.empty() ? 0 : static_cast<int>(engine::Split(row.MergeItems, ',').size());
    return {before_.energy + row.Energy, before_.coins + row.Coin, before_.gems + row.Diamond - price_,
            before_.things + things};
  }

  void Forget() {
    Plan({});
    ProxyManager::Get<StatusProxy>()->Model().PurchaseSave = {};
    Shop().Model() = {};
    User().SetMergeLevel(15);
    User().Model().DiamondCount = 200;
    Power().CostPower(CostPowerScene::MergeItem, Energy(), true);
    for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) Shop().CheckIfFirstOpen(*row);
  }
  void Show() {
    constexpr double kDeafAtFirst = 1.2;
    if (tag_->form == kStore) {
      using Tab = MergePurchaseInitData::Tab;
      const bool money = tag_->module == PurchaseModule::Gem;
      MergePurchaseDialog::Open({.TargetModule = tag_->module, .DefaultTab = money ? Tab::Dollar : Tab::Diamond});
    } else if (tag_->form == UIFormType::NoAdsDialog) {
      NoAdsDialog::ClickNoAdsEntry();
    } else {
      UIExtension::OpenUIForm(tag_->form, std::make_shared<PackDialogData>(PackDialogData{tag_->product}), true);
    }
    hands_.Wait(kDeafAtFirst);
  }
  static engine::Options Alone() {
    engine::Options options = TestOptions(GameContent());
    options.form = "PowerBuyDialog";
    options.time = engine::DateTime::TryParse("2026-01-05 20:30");  // all packs have begun
    return options;
  }

  engine::App app_{Alone()};
  engine::Hands hands_{app_};
  const PriceTag* tag_ = nullptr;
  Goods before_{};
  int things_ = 0, price_ = 0;
};

TEST_F(PriceButtonsTest, OneTapAndTwoBuyOnce) {
  for (const bool twice : {false, true}) {
    ForEach([&] {
      Tap();
      if (twice) TapAgain();
      PassTime(1);
      EXPECT_EQ(TimesBought(), 1);
    });
  }
}

TEST_F(PriceButtonsTest, WhatIsNotPaidGivesNothing) {
  ForEach([&] {
    if (CostsGems()) LoseGems();
    Plan(Outcome::Fail(7));
    Tap();
    PassTime(1);
    EXPECT_EQ(TimesBought(), 0);
  });
}

TEST_F(PriceButtonsTest, ALateAnswerFindsTheBuyerWhereverHeIs) {
  ForEach([&] {
    if (CostsGems()) return;  // they answer at once
    Plan({.seconds = 1});
    Tap();
    PassTime(0.3);
    CloseForm();
    PassTime(2);
    EXPECT_EQ(TimesBought(), 1);
  });
}

}  // namespace
}  // namespace game
