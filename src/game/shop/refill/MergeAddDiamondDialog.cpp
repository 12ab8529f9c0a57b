#include "game/shop/refill/MergeAddDiamondDialog.h"

#include "engine/scene/Every.h"
#include "game/ads/AdsTuKey.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPManager.h"
#include "game/shop/store/products/ProductCooldown.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

constexpr int kForAd = 1, kForMoney = 2;  // numbers of the buttons in analytics

const DRMergePurchaseItem& ForAd() {
  return *DataTableUtils::GetPurchaseItem("GemAd");
}
const DRMergePurchaseItem& ForMoney() {
  return *DataTableUtils::GetPurchaseItem("Gem100");
}

}  // namespace

void MergeAddDiamondDialog::BeforeScaleAnimation(const engine::Value& userData) {
  RefillDialog::BeforeScaleAnimation(userData);
  TLog::GemLackShow(0, 0);
  TLog::StoreShowNew("MergeAddDiamondDialog" + engine::ToText(TimeUtils::GetTimeStampMilSeconds()),
                     TLog::StoreShowSourceFrom::NoDiamond);
  Start(engine::Every(1, [this] { Refresh(); }));
}

void MergeAddDiamondDialog::Refresh() {
  Shop().RefreshEnergySection();
  const std::optional<ProductCooldown> cooldown = CooldownOf(ForAd());
  AdButton->SetActive(!cooldown);
  CountDownButton->Object().SetActive(cooldown.has_value());
  if (cooldown) CountDownButton->Show(TimeUtils::FormatActivityTime(cooldown->seconds));
  PurchaseButton->Show("$" + engine::ToText(Shop().GetPrice(ForMoney())));
}

void MergeAddDiamondDialog::ClickAdButton() {
  const DRMergePurchaseItem& row = ForAd();
  if (IsSoldOut(row) || CooldownOf(row)) return;
  WatchAdFor(row, AdsTuKey::kGemLackFree, Goods(row, row.ProductKey), [&row, source = Opening().source](bool paid) {
    TLog::GemLackClick(kForAd, paid ? 1 : 0);
    if (paid) Report(row, TLog::StorePayType::Ad, "1", source);
  });
}

void MergeAddDiamondDialog::ClickPurchaseButton() {
  const DRMergePurchaseItem& row = ForMoney();
  const auto reportResult = [&row, source = Opening().source](const std::string& problem) {
    TLog::GemLackClick(kForMoney, problem.empty() ? 1 : 0);
    Report(row, TLog::StorePayType::Money, row.Price, source, problem);
  };
  const auto bought = [&row, reportResult](const std::string&) {
    reportResult("");
    RewardDialog::Open(CompletePurchase(row, Goods(row, row.ProductKey)));
    UIExtension::CloseUIForm<MergeAddDiamondDialog>();  // even if it was opened again meanwhile
  };
  const auto refused = [reportResult](int code) { reportResult(engine::ToText(code)); };
  IAPManager::Instance().BuyProductID(row.ProductIdAndroid, {.give = bought, .refused = refused});
}

}  // namespace game
