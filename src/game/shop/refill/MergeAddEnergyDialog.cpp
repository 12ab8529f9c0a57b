#include "game/shop/refill/MergeAddEnergyDialog.h"

#include "engine/scene/Every.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/analytics/events/PageEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/lessons/UIGuideType.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"
#include "game/ui/AtCounter.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

using From = TLog::StoreShowSourceFrom;

constexpr auto kPage = "MergeAddEnergyDialog";

const DRMergePurchaseItem& Product(const char* key) {
  return *DataTableUtils::GetPurchaseItem(key);
}
const DRMergePurchaseItem& Energy100ForGems() {
  return Product("Energy100");
}
const DRMergePurchaseItem& Energy25ForGems() {
  return Product("Energy25");
}

int PriceOf(const DRMergePurchaseItem& row) {
  return static_cast<int>(Shop().GetPrice(row));
}

// Whether the player has yet to discover the wheel. If not, or if there is no wheel for them, packs are offered
// instead.
bool IsWheelNew() {
  return !ABTestHelper::Instance().Game140() && !CampaignHelper::Instance().IsSpecialCountry() &&
         !LuckyWheelManager::LuckyWheelIsEnter();
}

// Whether the player can buy the pack at this price. If a pack has several, only one is for this player.
bool IsPlayersPrice(const DRMergePurchaseItem& row) {
  const std::string sold = PackPrices::GetNowProductKey(row.ProductName);
  return sold.empty() || sold == row.ProductKey;
}

// Returns the most important pack on sale that contains energy.
const DRMergePurchaseItem* BestPack() {
  const DRMergePurchaseItem* best = nullptr;
  for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) {
    const bool better = row->EnergyLackIsShow == 1 && (!best || row->PackPriority > best->PackPriority);
    if (better && IsPlayersPrice(*row) && PackSales::PackerShow(row->ProductKey)) best = row;
  }
  return best;
}

}  // namespace

void MergeAddEnergyDialog::OnInit(const engine::Value& userData) {
  RefillDialog::OnInit(userData);
  fullHeight_ = Panel_->Place().Height();
  besideAd_ = DiamondImage->Place().Anchored();
  PackerBottom->page = TLog::ItemInfoSource::MergeAddEnergyDialog;
}

void MergeAddEnergyDialog::BeforeScaleAnimation(const engine::Value& userData) {
  RefillDialog::BeforeScaleAnimation(userData);
  TLog::ThinkingShowPageLackEnergy();
  const Data& opening = Opening();
  TLog::EnergyLackShow(opening.is_drainage_open, opening.source_box_id, opening.unique_id, opening.page_type);
  PackPrices::RefreshGroupByOpen(PackPrices::GetProductName(PackPrices::ProductName::EnergyBundle));
  ReportPackBelow();
  JLAdManager::UpdateAdBlock();
  ShowAdButton(!ABTestHelper::Instance().Game140());
  AddEventListener(EventId::FormOpened, engine::On<&MergeAddEnergyDialog::OnFormOpened>(this));
  AddEventListener(EventId::PurchaseGranted, engine::On<&MergeAddEnergyDialog::OnPurchase>(this));
  Start(engine::Every(1, [this] { Refresh(); }));
  GuideToWheel();
}

void MergeAddEnergyDialog::ShowAdButton(bool offered) {
  AdImage->SetActive(offered);
  DiamondImage->Place().SetAnchored({offered ? besideAd_.x : 0, besideAd_.y});
  if (!offered) return;
  TLog::AdShow(AdsTuKey::kEnergyLackFree);
  TLog::AdUiShow(AdsTuKey::kEnergyLackFree);
}

const DRMergePurchaseItem* MergeAddEnergyDialog::PackBelow() const {
  return OffersMore() && !IsWheelNew() ? BestPack() : nullptr;
}

void MergeAddEnergyDialog::ReportPackBelow() const {
  constexpr int kPackBelow = 6;
  const DRMergePurchaseItem* pack = PackBelow();
  if (pack) TLog::ThinkingShopShow(kPackBelow, pack->ProductKey, kPage, From::EnergyForDiamonds);
}

void MergeAddEnergyDialog::ShowMore() {
  constexpr float kGap = 8;
  const bool wheel = OffersMore() && IsWheelNew();
  const DRMergePurchaseItem* pack = PackBelow();
  if (pack) PackerBottom->Refresh(*pack);
  PackerBottom->Object().SetActive(pack);
  WheelBottom->SetActive(wheel);
  Bottom->SetActive(wheel || pack);
  Panel_->Place().SetHeight(wheel || pack ? fullHeight_ : fullHeight_ - Bottom->Place().Height() - kGap);
}

void MergeAddEnergyDialog::GuideToWheel() {
  guidesToWheel_ = WheelBottom->Active();
  SetOpenAnimationCall([this] {
    if (guidesToWheel_) EventManager::Instance().NotifyEvent(EventId::UIGuideStarted, {UIGuideType::Wheel, 0});
  });
}

void MergeAddEnergyDialog::Refresh() {
  const DRMergePurchaseItem& less = Energy25ForGems();
  Shop().RefreshEnergySection();
  DiamondButton->Show(engine::ToText(PriceOf(Energy100ForGems())));
  LessEnergy->SetText("+" + engine::ToText(less.Energy));
  LessDiamondButton->Show(engine::ToText(PriceOf(less)));
  ShowMore();
}

void MergeAddEnergyDialog::ClickDiamondButton() {
  constexpr int kForGems = 2;
  TLog::EnergyLackClick(kForGems);
  Buy(Energy100ForGems(), From::NoDiamond);
}

void MergeAddEnergyDialog::ClickLessDiamondButton() {
  if (!IsSoldOut(Energy25ForGems())) Buy(Energy25ForGems(), From::EnergyForDiamonds);
}

void MergeAddEnergyDialog::Buy(const DRMergePurchaseItem& row, From from) {
  if (!TryClaim()) return;
  const int price = PriceOf(row);
  const UseDiamondExtParameters reason{
      .exParam = row.ProductKey, .scene = DiamondTransferScene::EnergyNoEnough, .OpenFrom = from};
  if (!User().UseDiamond(price, reason)) return ReleaseClaim();
  Report(row, TLog::StorePayType::Diamond, engine::ToText(price), Opening().source);
  TLog::ThinkingShopClick(row.ProductKey, kPage, TLog::StorePayType::Diamond);
  RewardDialog::Open(CompletePurchase(row, Goods(row, "Diamond")));
  Close(true);
}

void MergeAddEnergyDialog::ClickAdButton() {
  constexpr int kForAd = 1;
  TLog::EnergyLackClick(kForAd);
  const DRMergePurchaseItem& row = Product("EnergyAd20");
  WatchAdFor(row, AdsTuKey::kEnergyLackFree, Goods(row, "Ad"), [&row, source = Opening().source](bool paid) {
    if (!paid) return;
    Report(row, TLog::StorePayType::Ad, "1", source);
    TLog::ThinkingShopClick(row.ProductKey, kPage, TLog::StorePayType::Ad);
  });
}

void MergeAddEnergyDialog::OnClickWheel() {
  constexpr int kWheel = 3;
  if (!TryClaim()) return;
  TLog::EnergyLackClick(kWheel);
  guidesToWheel_ = false;
  Close();
  AtCounter::Instance().GoHome();
  TLog::StoreShowNew(kPage + engine::ToText(TimeUtils::GetTimeStampMilSeconds()), From::NoEnergy);
}

void MergeAddEnergyDialog::OnFormOpened(engine::Args& args) {
  constexpr int kInfo = 4;
  if (args.Get<int>(0) == UIFormType::ItemPropDetailDialog) TLog::EnergyLackClick(kInfo);
}

void MergeAddEnergyDialog::OnPurchase(engine::Args&) {
  if (Power().PowerCount() >= Energy25ForGems().Energy) Close(true);
}

void MergeAddEnergyDialog::CloseButton() {
  RefillDialog::CloseButton();
  EndWheelGuide();  // no pack comes up during a guide
  CheckOpenPacker();
}

void MergeAddEnergyDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  RefillDialog::OnClose(isShutdown, userData);
  EndWheelGuide();
}

void MergeAddEnergyDialog::EndWheelGuide() {
  if (!std::exchange(guidesToWheel_, false)) return;
  EventManager::Instance().NotifyEvent(EventId::UIGuideEnded, {UIGuideType::Wheel});
}

}  // namespace game
