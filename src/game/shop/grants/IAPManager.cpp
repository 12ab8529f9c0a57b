#include "game/shop/grants/IAPManager.h"

#include <algorithm>
#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "framework/outside/Outside.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/LocalText.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/core/utils/Properties.h"
#include "game/data/DataTableUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/player/profile/Payer.h"
#include "game/shop/grants/Grants.h"
#include "game/shop/grants/IAPLocalProduct.h"
#include "game/shop/grants/PaymentReport.h"
#include "game/shop/packs/PackSales.h"
#include "game/ui/UIManager.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

const char* NameOf(IAPManager::Place place) {
  if (place == IAPManager::Place::SalePopup) return "sale_popup";
  return place == IAPManager::Place::HalloweenGift ? "halloween_gift" : "store";
}

// Payments that the store has yet to answer: the group of each product. They are saved, so they outlive the session

constexpr auto kPendingPayments = "open_payments";

Properties PendingPayments() {
  return engine::Settings::Instance().GetObject<Properties>(kPendingPayments).value_or(Properties());
}

void SavePendingPayments(const Properties& pending) {
  engine::Settings::Instance().SetObject(kPendingPayments, pending);
  engine::Settings::Instance().Save();
}

void RemovePendingPayment(const std::string& productId) {
  Properties pending = PendingPayments();
  pending.Remove(productId);
  SavePendingPayments(pending);
}

// Whether the product exists. Newer data files may have brought it and be gone since.
bool IsKnown(const std::string& productId) {
  return DataTableUtils::GetPurchaseItemBaseById(productId) || IAPLocalProduct::Find(productId);
}

// Counts a payment for a product in the table.
void CountPayment(const std::string& productId) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItemBaseById(productId);
  if (!row) return;
  const auto price = engine::TryParse<float>(row->Price);
  Payer::CountPayment(price);
  if (price) TLog::ThinkingUserTotalPayAmount(Payer::TotalPayment());
  TLog::ThinkingUserTotalPayNum(Payer::TotalPurchaseTimes());
  TLog::ThinkingUserFirstPayTime(engine::DateTime::Now());
  TLog::ThinkingUserLastPayTime(engine::DateTime::Now());
  TLog::ThinkingUserIfPay(true);
}

}  // namespace

// ---- what is sold

bool IAPManager::IsOwned(const std::string& productId, const std::string& group) const {
  if (const auto known = groups_.find(group); known != groups_.end()) return known->second.isOwned(productId);
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItemBaseById(productId);
  return row && PackSales::HasAll(*row);
}

void IAPManager::Give(const std::string& productId, const Sale& sale) const {
  if (sale.give) return sale.give(productId);
  if (const auto known = groups_.find(sale.group); known != groups_.end()) return known->second.give(productId);
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItemBaseById(productId);
  if (row) RewardDialog::Open(CompletePurchase(*row, PackRewards(*row, StoreReasons(*row))));
}

// ---- payments

bool IAPManager::IsPaymentPending(const std::string& group) {
  const Properties pending = PendingPayments();
  return std::any_of(pending.begin(), pending.end(), [&](const auto& payment) { return payment.second == group; });
}

void IAPManager::BuyProductID(const std::string& productId, Sale sale) {
  constexpr auto kAlreadyOwned = "62010", kPaymentPending = "62012";
  if (IsOwned(productId, sale.group)) return UIManager::Toast(LocalText(kAlreadyOwned));
  Properties pending = PendingPayments();
  if (pending.Has(productId)) return UIManager::Toast(LocalText(kPaymentPending));
  pending[productId] = sale.group;
  SavePendingPayments(pending);
  requested_.insert(productId);
  TLog::StoreClick(productId);
  framework::Outside::Instance().Purchases().Buy(
      productId, [=, this, report = PaymentReport(productId, static_cast<int>(sale.place)),
                  sale = std::move(sale)](std::optional<int> errorCode) {
        RemovePendingPayment(productId);
        if (!errorCode) return TakePayment(productId, sale, report);
        report.Refused(*errorCode);
        UIManager::Toast(LocalText("30023"));
        if (sale.refused) sale.refused(*errorCode);
      });
}

void IAPManager::FinishPendingPayments() {
  for (const auto& [productId, group] : PendingPayments()) {
    if (!requested_.insert(productId).second) continue;
    if (!IsKnown(productId)) {
      DebugLogHelper::RawLogCommond("Pending payment for an unknown product: " + productId);
      continue;
    }
    const auto onAnswer = [this, productId = productId, group = group](std::optional<int> errorCode) {
      if (errorCode && errorCode != framework::Purchases::kNotBought) {
        requested_.erase(productId);  // the store can't tell yet
        return;
      }
      RemovePendingPayment(productId);
      if (errorCode) return;
      TakePayment(productId, {.group = group}, PaymentReport(productId, static_cast<int>(Place::Store)));
    };
    framework::Outside::Instance().Purchases().CheckPayment(productId, onAnswer);
  }
}

void IAPManager::TakePayment(const std::string& productId, const Sale& sale, const PaymentReport& report) const {
  CountPayment(productId);
  report.Paid();
  Payer::SetIAPPurchasedUser();
  if (const IAPLocalProduct* own = IAPLocalProduct::Find(productId)) own->Grant(NameOf(sale.place));
  Give(productId, sale);
  JLAdManager::UpdateAdBlock();  // some players see no more ads once they have paid
  report.Given();
  engine::Preferences::Instance().Save();
}

}  // namespace game
