#include <gmock/gmock.h>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/store/Preferences.h"
#include "engine/store/Store.h"
#include "framework/outside/script/Recorder.h"
#include "framework/outside/script/Script.h"
#include "game/Start.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/passes/daily/BoutiqueDayDialog.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "game/passes/gifts/EndlessGiftProxy.h"
#include "game/passes/gifts/PiggyBankDialog.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/passes/levels/LevelPassUnlockDialog.h"
#include "game/passes/season/dialogs/PassRewardDialog.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/StatusProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/IAPManager.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/shop/store/MergePurchaseDialog.h"
#include "game/shop/store/offers/AdDailyGift.h"
#include "game/shop/store/packs/NoAdsDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "player/Belongings.h"
#include "shop/store/PricedButton.h"
#include "support/Folders.h"
#include "support/TempFolder.h"
#include "support/TestOptions.h"

namespace game {
namespace {

using framework::Outcome;
using enum Payment;

void OpenStore(PurchaseModule module) {
  using Tab = MergePurchaseInitData::Tab;
  MergePurchaseDialog::Open(
      {.TargetModule = module, .DefaultTab = module == PurchaseModule::Gem ? Tab::Dollar : Tab::Diamond});
}

void OpenOffers() {
  ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Increase(
      DRCommonConfigHelper::GetDailyOfferGuideOrder().front());
  ASSERT_TRUE(DailyOffers::ResetDailyOffers(true));
  Shop().Model().DailyOffers.front()->Price = 7;
  OpenStore(PurchaseModule::DailyOffers);
}
int FirstOffersSold() {
  const auto& offers = Shop().Model().DailyOffers;
  return offers.empty() ? 0 : offers.front()->CollectedCount;
}
int NewOffers() {
  return DailyOffers::GetDailyOffersAdCountDown() > 0 ? 1 : 0;
}

void OpenDailyGift() {
  engine::Settings::Instance().SetInt("daily_gift_do_time", 0);
  OpenStore(PurchaseModule::Energy);
}
int DailyGifts() {
  return AdDailyGift::CurTime();
}

void OpenPig() {
  PiggyBank().Model() = {};
  UIExtension::OpenUIForm<PiggyBankDialog>(PiggyBankDialog::Sample());
}
int BrokenPigs() {
  return PiggyBank().Model().purchased;
}

void OpenBoutiqueGold() {
  BoutiqueDayDialog::Sample();
  UIExtension::OpenUIForm<BoutiqueDayUnlockDialog>();
}
int BoutiqueGold() {
  return BoutiqueDay().Model().purchased;
}

template <const PassEdition& edition>
void OpenPassGold() {
  StartSampleSeason(edition);
  PassOf(edition).Model().isVIP = false;
  UIExtension::OpenUIForm(&edition == &kLanternPass ? UIFormType::GamePassExpUnlockDialog
                                                    : UIFormType::GamePassUnlockDialog);
}
void OpenLeftGold() {
  StartSampleSeason(kLanternPass);
  LanternPass().Model().isVIP = false;
  PassRewardDialog::OfferGoldRow(LanternPass());
}
template <const PassEdition& edition>
int PassGold() {
  return PassOf(edition).Model().isVIP;
}

void OpenLevelGold() {
  LevelPass().Model().paiedLevels.clear();
  UIExtension::OpenUIForm<LevelPassUnlockDialog>(LevelPassUnlockDialog::Sample());
}
// Returns whether all levels are unlocked, up to the last one.
int GoldLevels() {
  return LevelPass().IsUnlocked(RequireRow<DRLevelPassPayPackConfig>(1).PayPackUpper);
}

void OpenEndlessGift() {
  ProxyManager::Get<EndlessGiftProxy>()->Model() = {.CurrIndex = 5, .EventId = 1};
  UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog);
}
int EndlessRounds() {
  return ProxyManager::Get<EndlessGiftProxy>()->Model().CycleNum;
}
constexpr int kStore = UIFormType::MergePurchaseDialog;
constexpr PricedButton kInShop[] = {
    {"Gem100/MoneyButton", "Gem100", Money, kStore, PurchaseModule::Gem},
    {"Gem320/MoneyButton", "Gem320", Money, kStore, PurchaseModule::Gem},
    {"Gem1500/MoneyButton", "Gem1500", Money, kStore, PurchaseModule::Gem},
    {"Gem3200/MoneyButton", "Gem3200", Money, kStore, PurchaseModule::Gem},
    {"Gem8500/MoneyButton", "Gem8500", Money, kStore, PurchaseModule::Gem},
    {"GemAd/AdButton", "GemAd", ForAd, kStore, PurchaseModule::Gem},
    {"Energy100/DiamondButton", "Energy100", ForGems, kStore, PurchaseModule::Energy},
    {"EnergyChest/DiamondButton", "EnergyChest", ForGems, kStore, PurchaseModule::Energy},
    {"EnergyAd/AdButton", "EnergyAd", ForAd, kStore, PurchaseModule::Energy},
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
    {"AdButton", "GemAd", ForAd, UIFormType::MergeAddDiamondDialog},
    {"DiamondButton", "Energy100", ForGems, UIFormType::MergeAddEnergyNormalDialog},
    {"LessDiamondButton", "Energy25", ForGems, UIFormType::MergeAddEnergyNormalDialog},
    {"AdButton", "EnergyAd20", ForAd, UIFormType::MergeAddEnergyNormalDialog},
    {"DailyOffer/PurchaseButton", nullptr, ForGems, kStore, {}, OpenOffers, FirstOffersSold},
    {"DailyOffersAdBtn", nullptr, ForAd, kStore, {}, OpenOffers, NewOffers},
    {"btnGetGfit", nullptr, ForAd, kStore, {}, OpenDailyGift, DailyGifts},
    {"goButton", "PiggyBank", Money, UIFormType::PiggyBankDialog, {}, OpenPig, BrokenPigs},
    {"BuyButton", "BoutiqueDay", Money, UIFormType::BoutiqueDayUnlockDialog, {}, OpenBoutiqueGold, BoutiqueGold},
    {"BuyButton",
     "BoutiqueDay",
     Money,
     UIFormType::GamePassUnlockDialog,
     {},
     OpenPassGold<kHarbourPass>,
     PassGold<kHarbourPass>},
    {"BuyButton",
     "BoutiqueDay",
     Money,
     UIFormType::GamePassExpUnlockDialog,
     {},
     OpenPassGold<kLanternPass>,
     PassGold<kLanternPass>},
    {"goButton", "BoutiqueDay", Money, UIFormType::GamePassExpRewardDialog, {}, OpenLeftGold, PassGold<kLanternPass>},
    {"BuyButton", "LevelPass1", Money, UIFormType::LevelPassUnlockDialog, {}, OpenLevelGold, GoldLevels},
    {"Button", "EndlessGift1", Money, UIFormType::EndlessGiftDialog, {}, OpenEndlessGift, EndlessRounds},
};

// A player who meets the conditions of all packs and tries one button after the other. The test scripts the payments.
class PriceButtonsTest : public testing::Test {
 protected:
  PriceButtonsTest() { Begin(); }

  void Begin() {
    hands_.reset();
    app_.reset();
    app_.emplace(Alone(data_));
    framework::Recorder::Instance().KeepCalls();
    hands_.emplace(*app_);
    Start(*app_);
    for (int step = 0; step < 500 && !UIExtension::HasUIForm(UIFormType::PowerBuyDialog); ++step) hands_->Step();
    UIExtension::CloseUIForm(UIFormType::PowerBuyDialog);
    PlayerHooks::Instance().AddOrderReward = [this](const ItemGift& gift) { things_ += gift.count; };
  }
  // Starts again with a player who has bought nothing yet.
  void Restart() {
    Begin();
    before_ = Owned();
    after_.reset();
  }

  // Calls `test` for each button, with a player who has bought nothing yet.
  template <class Test>
  void ForEach(Test&& test) {
    for (const std::span<const PricedButton> buttons : {std::span<const PricedButton>(kInShop), ButtonsElsewhere()}) {
      for (const PricedButton& button : buttons) Try(button, test);
    }
  }

  void Show() {
    if (button_->open) {
      button_->open();
    } else if (button_->form == kStore) {
      OpenStore(button_->module);
    } else if (button_->form == UIFormType::NoAdsDialog) {
      NoAdsDialog::ClickNoAdsEntry();
    } else {
      UIExtension::OpenUIForm(button_->form, std::make_shared<PackDialogData>(PackDialogData{button_->product}), true);
    }
    hands_->Wait(button_->seconds);
  }
  void Tap() {
    const UGuiForm* form = UIExtension::GetUIForm(button_->form);
    ASSERT_TRUE(form) << "nothing is for sale";
    engine::SceneObject* part = &form->Object();
    for (const std::string& name : engine::Split(button_->button, '/')) part = part->FindInChildren(name);
    part->Get<engine::Button>()->Click();
  }
  // Taps the button like a finger, if it is still there.
  void TapAgain() {
    try {
      hands_->Tap(button_->button);
    } catch (const engine::PlayError&) {
    }
  }
  static void Plan(const Outcome& outcome) {
    framework::Script::Instance().Always("Purchases.buy", outcome);
    framework::Script::Instance().Always("Ads.show", outcome);
  }
  // Checks after every step that the player has either everything or nothing, so the game can end at any moment.
  void PassTime(double seconds) {
    for (double left = seconds; left > 0; left -= engine::Clock::kHeadlessStep) {
      hands_->Step();
      if (TimesBought() > 0 && !after_) {
        after_ = button_->has ? Owned() : AfterPurchase();
        ASSERT_NE(after_, before_);
        ASSERT_EQ(after_->gems < before_.gems, CostsGems());
        ASSERT_THAT(ProxyManager::Instance().Unsaved(), testing::IsEmpty());
      }
      ASSERT_EQ(Owned(), TimesBought() > 0 ? *after_ : before_);
    }
  }
  int TimesBought() const {
    return button_->product ? Shop().GetPurchaseItemModel(Row()).PurchaseTimes : button_->has() - before_.others;
  }
  static int TimesAsked() { return framework::Recorder::Instance().Count("Purchases", "buy"); }
  bool CostsMoney() const { return button_->payment == Money; }
  bool IsThere() const { return UIExtension::HasUIForm(button_->form); }
  bool StandsInStore() const { return button_->form == kStore; }
  bool CostsGems() const { return button_->payment == ForGems; }
  // Closes the reward dialog.
  void Collect() {
    UIExtension::CloseUIForm(UIFormType::RewardDialog);
    hands_->Wait(0.5);
  }
  // Closes the form in the same way as its own button.
  void CloseForm() {
    if (UGuiForm* form = UIExtension::GetUIForm(button_->form)) form->TryClaim();
    UIExtension::CloseUIForm(button_->form);
  }
  void LoseGems() {
    User().Model().DiamondCount = 0;
    before_ = Owned();
  }

 private:
  struct Goods {
    int energy, coins, gems, items, others;
    friend bool operator==(const Goods&, const Goods&) = default;
    friend void PrintTo(const Goods& goods, std::ostream* out) {
      *out << goods.energy << " energy, " << goods.coins << " coins, " << goods.gems << " gems, " << goods.items
           << " items, " << goods.others << " of its own";
    }
  };

  const DRMergePurchaseItem& Row() const { return *DataTableUtils::GetPurchaseItem(button_->product); }
  Goods Owned() const { return {Energy(), Coins(), Gems(), things_, button_->has ? button_->has() : 0}; }
  Goods AfterPurchase() const {
    const DRMergePurchaseItem& row = Row();
    const int items = row.MergeItems.empty() ? 0 : static_cast<int>(engine::Split(row.MergeItems, ',').size());
    const int price = CostsGems() ? engine::Parse<int>(engine::Split(row.Price, ',').front()) : 0;
    return {before_.energy + row.Energy, before_.coins + row.Coin, before_.gems + row.Diamond - price,
            before_.items + items, 0};
  }

  template <class Test>
  void Try(const PricedButton& button, Test&& test) {
    SCOPED_TRACE(engine::Format("{0} of the form {1}", button.button, button.form));
    button_ = &button;
    Forget();
    Show();
    ProxyManager::Instance().SaveAll();
    engine::Store::Instance().Flush();  // anything changed from now on has to be saved by the purchase
    before_ = Owned();
    after_.reset();
    test();
    CloseAll();
  }
  // Also closes the rewards that come up one after another.
  void CloseAll() {
    do {
      for (const int form : {button_->form, UIFormType::RewardDialog, UIFormType::CommonRewardDialog,
                             UIFormType::ValueDiamondBundleDialog}) {
        UIExtension::CloseUIForm(form);
      }
      hands_->Wait(0.5);
    } while (UIExtension::HasUIForm(UIFormType::RewardDialog) || RewardDialog::HasPending());
  }

  void Forget() {
    Plan({});
    ProxyManager::Get<StatusProxy>()->Model().PurchaseSave = {};
    Shop().Model() = {};
    PackPrices::InitPackModel();
    engine::Preferences::Instance().Remove("kIAPPurchasedUser");
    User().SetMergeLevel(15);
    User().Model().DiamondCount = 2000;
    Power().CostPower(CostPowerScene::MergeItem, Energy(), true);
    Power().Model().LastRecoverTime = TimeUtils::kNever;  // prevents energy from growing back
    for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) PackSales::CheckIfFirstOpen(*row);
  }
  static engine::Options Alone(const std::filesystem::path& data) {
    engine::Options options = TestOptions(GameContent());
    options.data = data;
    options.form = "PowerBuyDialog";
    options.time = engine::DateTime::TryParse("2026-01-05 20:30");  // all packs are available by then
    return options;
  }

  TempFolder data_;
  std::optional<engine::App> app_;
  std::optional<engine::Hands> hands_;
  const PricedButton* button_ = nullptr;
  Goods before_{};
  std::optional<Goods> after_;
  int things_ = 0;
};

TEST_F(PriceButtonsTest, SingleAndDoubleTapsBuyOnce) {
  for (const bool twice : {false, true}) {
    ForEach([&] {
      Tap();
      if (twice) TapAgain();
      PassTime(1);
      EXPECT_EQ(TimesBought(), 1);
    });
  }
}

TEST_F(PriceButtonsTest, FailedPaymentsGrantNothingAndCanBeRetried) {
  ForEach([&] {
    if (CostsGems()) LoseGems();
    Outcome refused = Outcome::Fail(7);
    refused.seconds = 3;
    Plan(refused);
    Tap();
    PassTime(3.5);
    EXPECT_EQ(TimesBought(), 0);
    if (!CostsMoney()) return;
    Plan({});
    if (!IsThere()) Show();
    Tap();
    PassTime(1);
    EXPECT_EQ(TimesBought(), 1);
  });
}

TEST_F(PriceButtonsTest, DeliversLatePurchasesAfterTheFormCloses) {
  ForEach([&] {
    if (CostsGems()) return;  // these are paid at once
    Plan({.seconds = 1});
    Tap();
    PassTime(0.3);
    CloseForm();
    PassTime(2);
    EXPECT_EQ(TimesBought(), 1);
  });
}

// The player has opened the page again and keeps tapping.
TEST_F(PriceButtonsTest, NeverChargesTwiceForOnePurchase) {
  ForEach([&] {
    if (!CostsMoney()) return;
    const int asked = TimesAsked();
    Plan({.seconds = 3});
    Tap();
    PassTime(0.3);
    CloseForm();
    PassTime(0.5);
    Show();
    Tap();
    PassTime(3);
    EXPECT_EQ(TimesBought(), 1);
    if (StandsInStore()) return;  // gems can be bought again and again
    Collect();
    TapAgain();
    EXPECT_EQ(TimesAsked(), asked + 1);
  });
}

TEST_F(PriceButtonsTest, DeliversPendingPurchasesAtTheNextStart) {
  for (const bool isPaid : {true, false}) {
    ForEach([&] {
      if (!CostsMoney()) return;
      Plan({Outcome::Kind::NoAnswer});
      Tap();
      PassTime(0.3);
      Restart();
      if (!isPaid) framework::Script::Instance().Plan("Purchases.recall", Outcome::Fail());
      for (int greeting = 0; greeting < 2; ++greeting) {
        IAPManager::Instance().FinishPendingPayments();
        PassTime(0.5);
        EXPECT_EQ(TimesBought(), isPaid ? 1 : 0);
      }
    });
  }
}

}  // namespace
}  // namespace game
