#include "game/shop/grants/IAPManager.h"

#include <utility>

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "framework/outside/Outside.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/grants/IAPLocalProduct.h"
#include "game/shop/grants/PaymentReport.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

constexpr const char *kPurchasedUser = "kIAPPurchasedUser", *kTotalPayment = "total_payment",
                     *kPurchaseTimes = "total_purchase_times";

const char* NameOf(IAPManager::Place place) {
  if (place == IAPManager::Place::SalePopup) return "sale_popup";
  return place == IAPManager::Place::HalloweenGift ? "halloween_gift" : "store";
}

/// Of products that are in the table.
void CountPayment(const std::string& productId) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItemBaseById(productId);
  if (!row) return;
  engine::Preferences& preferences = engine::Preferences::Instance();
  if (const auto price = engine::TryParse<float>(row->Price)) {
    preferences.SetFloat(kTotalPayment, IAPManager::TotalPayment() + *price);
    TLog::ThinkingUserTotalPayAmount(IAPManager::TotalPayment());
  }
  preferences.SetInt(kPurchaseTimes, IAPManager::TotalPurchaseTimes() + 1);
  TLog::ThinkingUserTotalPayNum(IAPManager::TotalPurchaseTimes());
  TLog::ThinkingUserFirstPayTime(engine::DateTime::Now());
  TLog::ThinkingUserLastPayTime(engine::DateTime::Now());
  TLog::ThinkingUserIfPay(1);
}

}  // namespace

void IAPManager::BuyProductID(const std::string& productId, Rewarded onRewarded, Failed onFail, Place place) {
  if (!asked_.insert(productId).second) return;
  const auto done = [=, this, report = PaymentReport(productId, static_cast<int>(place)),
                     rewarded = std::move(onRewarded), failed = std::move(onFail)](std::optional<int> errorCode) {
    if (asked_.erase(productId) == 0) return;  // phones may say it twice
    if (errorCode) {
      report.Refused(*errorCode);
      UIManager::Toast(LocalText("30023"));
      if (failed) failed(*errorCode);
      return;
    }
    CountPayment(productId);
    report.Paid();
    engine::Preferences::Instance().SetInt(kPurchasedUser, 1);
    if (const IAPLocalProduct* own = IAPLocalProduct::Find(productId)) own->Grant(NameOf(place));
    if (rewarded) rewarded(productId);
    report.Given();
    engine::Preferences::Instance().Save();
  };
  framework::Outside::Instance().Purchases().Buy(productId, done);
}

bool IAPManager::IsIAPPurchasedUser() {
  return engine::Preferences::Instance().GetInt(kPurchasedUser) > 0;
}

float IAPManager::TotalPayment() {
  return engine::Preferences::Instance().GetFloat(kTotalPayment);
}

int IAPManager::TotalPurchaseTimes() {
  return engine::Preferences::Instance().GetInt(kPurchaseTimes);
}

bool IAPManager::NoAdsPurchased() {
  return PurchaseProxy::HasPurchasedProduct("DisableAds");
}

}  // namespace game
