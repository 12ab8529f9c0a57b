#include "game/shop/grants/PaymentReport.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Guid.h"
#include "game/analytics/Usage.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/health/RecordFailStateHelper.h"
#include "game/data/DataTableUtils.h"

namespace game {
namespace {

constexpr auto kCurrency = "USD";

}  // namespace

PaymentReport::PaymentReport(std::string productId, int place)
    : product_(std::move(productId)), order_(engine::NewGuid()), place_(place) {
  RecordFailStateHelper::AddRecordName(RecordName(), product_);
}

void PaymentReport::Report(bool paid, const std::string& failure) const {
  const std::string price = DRMergePurchaseItemHelper::GetPrice(product_);
  const TLog::Payment payment{.product = product_,
                              .status = paid,
                              .localCurrency = kCurrency,
                              .localPrice = price,
                              .failure = failure,
                              .orderId = order_};
  TLog::StorePayment(payment);
  TLog::StorePaymentOrigin(product_, paid, place_);
  TLog::ThinkingPayOrder(product_, price, paid ? "success" : "fail", payment);
}

void PaymentReport::Paid() const {
  Report(true, "");
  Usage::SendPayEventForAfByService(
      {.orderId = order_,
       .productId = product_,
       .productType = "inapp",
       .currency = kCurrency,
       .price = DRMergePurchaseItemHelper::GetPrice(product_),
       .eventName = "purchase",
       .eventTime = std::chrono::floor<std::chrono::seconds>(engine::Clock::Instance().UnixMs())});
}

void PaymentReport::Given() const {
  constexpr auto kDone = "2";
  TLog::StoreReward(product_, order_, 0);
  TLog::StoreRewardStatus(kDone, product_);
  RecordFailStateHelper::RemoveRecordName(RecordName());
}

void PaymentReport::Refused(int code) const {
  Report(false, engine::ToText(code));
  RecordFailStateHelper::RemoveRecordName(RecordName());
}

}  // namespace game
