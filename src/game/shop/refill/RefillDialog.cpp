#include "game/shop/refill/RefillDialog.h"

#include <utility>

#include "game/ads/JLAdManager.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/packs/PackEntries.h"
#include "game/ui/AtCounter.h"
#include "game/ui/Closing.h"
#include "game/ui/HomePage.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

constexpr TopBarItem kLifted[] = {TopBarItem::Energy, TopBarItem::Diamonds};

}  // namespace

void RefillDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr float kMaskSeconds = 1;
  opening_ = userData.Object<Data>();
  if (!opening_) opening_ = std::make_shared<Data>();
  if (ValueArea) ValueArea->Show(true);
  // A player who was tapping a box must not buy something by accident.
  ClickMask->SetActive(true);
  DelayAction(kMaskSeconds, [this] { ClickMask->SetActive(false); });
}

void RefillDialog::OnDepthChanged(int, int) {
  for (const TopBarItem item : kLifted) HomePage::HighlightTopBarItem(SortingOrder() + 1, item, FormId());
}

void RefillDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown) return;
  for (const TopBarItem item : kLifted) HomePage::RemoveHighlightTopBarItem(item);
}

void RefillDialog::CheckOpenPacker() {
  PackEntries* packs = AtCounter::Instance().IsOpen() ? PackEntries::OfPage() : nullptr;
  if (packs) packs->OpenPack(PackEntries::Energy);
}

bool RefillDialog::IsSoldOut(const DRMergePurchaseItem& row) {
  constexpr int kMaxPurchases = 10;
  return Shop().GetPurchaseItemModel(row).PurchaseTimes >= kMaxPurchases;
}

RewardList RefillDialog::Goods(const DRMergePurchaseItem& row, const std::string& exParam) {
  GrantReasons reasons;
  reasons.energy = PowerSceneType::EnergyNoEnough;
  reasons.diamonds = DiamondTransferScene::GemPack;
  RewardList goods = PackRewards(row, reasons);
  for (Reward& reward : goods) reward.exParam = exParam;
  return goods;
}

void RefillDialog::WatchAdFor(const DRMergePurchaseItem& row, const char* placement, const RewardList& goods,
                              std::function<void(bool paid)> report) {
  const auto pay = [=, &row, close = Closing(*this)] {
    report(true);
    RewardDialog::Open(CompletePurchase(row, goods));
    close();
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = placement,
                                          .rewarded = pay,
                                          .rewardedWithoutAd = pay,
                                          .backupAdFollows = true,
                                          .failed = [report](int) { report(false); }});
}

void RefillDialog::Report(const DRMergePurchaseItem& row, TLog::StorePayType paid, const std::string& price,
                          StoreSource source, const std::string& problem) {
  TLog::StorePurchase(row.ProductKey, static_cast<int>(paid), price, static_cast<int>(source), problem);
}

}  // namespace game
