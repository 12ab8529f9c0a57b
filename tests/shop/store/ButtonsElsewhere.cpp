#include "engine/store/Settings.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/AttributionManager.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/boosters/BoosterRules.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/match/lives/RefillLiveDialog.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/collection/CollectionInfoData.h"
#include "game/passes/gifts/EndlessGiftProxy.h"
#include "game/passes/wheels/ChristLuckySpinDialog.h"
#include "game/passes/wheels/ChristSpinManager.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/IAPLockTaskHelper.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/story/catalog/news/BuyNewStoryDialog.h"
#include "game/tasks/shortage/IAPTaskUnlockDialogExp3.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "player/Belongings.h"
#include "shop/store/PricedButton.h"

namespace game {
namespace {

int given = 0;  // by dialogs that leave this to their caller
int TimesGiven() {
  return given;
}

// ---- levels

void OpenLives() {
  User().AddLive(-User().Model().LiveCount);
  UIExtension::OpenUIForm<RefillLiveDialog>();
}
int Lives() {
  return User().Model().LiveCount;
}
int AllLives() {
  return Lives() / UserModel::MAX_LIVE_POINT;
}

void OpenHelp() {
  UIExtension::OpenUIForm(UIFormType::ConsecutiveFailPropDialog,
                          std::make_shared<ConsecutiveFailPropDialogData>(
                              ConsecutiveFailPropDialogData{.ConfirmBlock = [](const auto&) { ++given; }}));
}

constexpr auto kAlong = CandyBoosterType::BoardHorizontalBomb;
template <bool forGems>
void OpenLevel() {
  constexpr int kWithBoosters = 12;
  AttributionManager::Instance().SetCampaign(forGems ? "CPP" : "");
  ABTestHelper::Instance().ForceGroups("div_cpp_diamond_v2_0516_v256=1");
  PuzzleMatchManager::SelectLevel(kWithBoosters);
  BoosterHelper::AddAmount(kAlong, -BoosterHelper::GetBoosterCount(kAlong), "test");
  BoosterRules::Explain(kAlong);
  UIExtension::OpenUIForm(UIFormType::CandyStartDialog, std::make_shared<CandyStartDialogData>());
}
int Boosters() {
  return BoosterHelper::GetBoosterCount(kAlong);
}

void OpenCards() {
  User().Model().CoinCount = 0;
  ThreeMatch().UpdateHardLevelDataAndGet(HardLevelRewardData().level);
  ThreeMatch().SetHardLevelRewardHasFreeGot();
  UIExtension::OpenUIForm(UIFormType::HardLevelRewardDialog, std::make_shared<HardLevelRewardData>());
}
int CardsPaid() {
  return Coins() > 0;
}

// ---- the story

void OpenNewStory() {
  constexpr int kPrice = 20;
  BuyNewStoryDialog::Open({.Id = 7, .UnlockSuccess = [] { ++given; }, .DiamondCount = kPrice});
}

constexpr int kLook = 21;
void OpenLook() {
  User().Model().IAPLockTaskItemIDList = {kLook};
  IAPTaskUnlockDialogExp3::Open({.SkinId = kLook});
}
int Looks() {
  return !IAPLockTaskHelper::IsLockItem(kLook);
}

// ---- the counter

ItemRecord ball;
void OpenBall() {
  ball = MakeItem(MergeItemType::SelectBox, 1, MergeItemSource::Other, TDGetSourceKey::Other);
  ball->selectItems = {"A2_06", "B2_05", "Y2_04"};
  Shop().Model().IsUsePieceSelectorBox = true;
  UIExtension::OpenUIForm(UIFormType::PieceSelectorDialog, ball);
}
int OtherWishes() {
  return ball->selectRefreshTime;
}

void OpenCollection() {
  ProxyManager::Get<StatusProxy>()->Model().OrderShowSave.Increase(
      DRCommonConfigHelper::GetDailyOfferGuideOrder().front());
  DailyOffers::ResetDailyOffers(true);
  auto& offer = *Shop().Model().DailyOffers.front();
  offer.MergeItemId = "A2_01";
  offer._type = "3";
  offer.Price = 7;
  UIExtension::OpenUIForm(UIFormType::CollectionInfoDialog,
                          std::make_shared<CollectionInfoData>(CollectionInfoData{"A2_04"}));
}
int ThingsSold() {
  const auto& offers = Shop().Model().DailyOffers;
  return offers.empty() ? 0 : offers.front()->CollectedCount;
}

// ---- presents

void OpenGiftForAd() {
  ProxyManager::Get<EndlessGiftProxy>()->Model() = {.CurrIndex = 1, .EventId = 1};
  UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog);
}
int Gifts() {
  return ProxyManager::Get<EndlessGiftProxy>()->Model().CurrIndex;
}

void OpenWheel() {
  engine::Settings& saved = engine::Settings::Instance();
  saved.SetBool("GMDATA_LuckyWheelIsFirstTime", false);
  saved.SetInt("GMDATA_LuckyWheelDailyPlayTimes", 0);
  saved.SetString("GMDATA_LuckyWheelSuccessRecordTime", "");
  UIExtension::OpenUIForm(UIFormType::LuckyWheelDialog);
}
int Spins() {
  return -LuckyWheelManager::GetTimes();
}

void OpenDailyReward() {
  UIExtension::OpenUIForm(UIFormType::DailyRewardDialog);
}
// Two boosters come with the coins.
int DailyRewards() {
  int boosters = 0;
  for (int i = 0; i <= static_cast<int>(CandyBoosterType::ColorBomb); ++i) {
    boosters += BoosterHelper::GetBoosterCount(static_cast<CandyBoosterType>(i));
  }
  return boosters / 2;
}

using enum Payment;
constexpr float kUntilMixed = 9;
constexpr PricedButton kButtons[] = {
    {"refillButton", nullptr, ForGems, UIFormType::RefillLiveDialog, {}, OpenLives, AllLives},
    {"adButton", nullptr, ForAd, UIFormType::RefillLiveDialog, {}, OpenLives, Lives},
    {"TopDiamondButton", nullptr, ForGems, UIFormType::ConsecutiveFailPropDialog, {}, OpenHelp, TimesGiven},
    {"adButton", nullptr, ForAd, UIFormType::ConsecutiveFailPropDialog, {}, OpenHelp, TimesGiven},
    {"BoardHorizontalBombBtn", nullptr, ForGems, UIFormType::CandyStartDialog, {}, OpenLevel<true>, Boosters},
    {"BoardHorizontalBombBtn", nullptr, ForAd, UIFormType::CandyStartDialog, {}, OpenLevel<false>, Boosters},
    {"card2/btn", nullptr, ForAd, UIFormType::HardLevelRewardDialog, {}, OpenCards, CardsPaid, kUntilMixed},
    {"DiamondBtn", nullptr, ForGems, UIFormType::BuyNewStoryDialog, {}, OpenNewStory, TimesGiven},
    {"AdBtn", nullptr, ForAd, UIFormType::BuyNewStoryDialog, {}, OpenNewStory, TimesGiven},
    {"DiamondBtn", nullptr, ForGems, UIFormType::IAPTaskUnlockDialogExp3, {}, OpenLook, Looks},
    {"AdBtn", nullptr, ForAd, UIFormType::IAPTaskUnlockDialogExp3, {}, OpenLook, Looks},
    {"claimBtn", nullptr, ForGems, UIFormType::PieceSelectorDialog, {}, OpenBall, OtherWishes},
    {"ChainCell/Price", nullptr, ForGems, UIFormType::CollectionInfoDialog, {}, OpenCollection, ThingsSold},
    {"Button", nullptr, ForAd, UIFormType::EndlessGiftDialog, {}, OpenGiftForAd, Gifts},
    {"SpinBtn", nullptr, ForAd, UIFormType::LuckyWheelDialog, {}, OpenWheel, Spins},
    {"GetBtn", nullptr, ForAd, UIFormType::DailyRewardDialog, {}, OpenDailyReward, DailyRewards},
};

}  // namespace

std::span<const PricedButton> ButtonsElsewhere() {
  return kButtons;
}

}  // namespace game
