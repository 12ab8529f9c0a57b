#pragma once

#include <string>

namespace game {

/// Reports to analytics how a payment went. Create it when the player is asked to pay: a payment that is never answered
/// is reported at the next start. Our store sells in dollars, at the prices of the table.
class PaymentReport {
 public:
  /// `place` is an IAPManager::Place.
  PaymentReport(std::string productId, int place);

  /// Call this before the goods are granted, because analytics records what the player had until then.
  void Paid() const;
  /// Call this once the goods are granted.
  void Given() const;
  void Refused(int code) const;

 private:
  std::string RecordName() const { return "purchase_" + product_; }
  void Report(bool paid, const std::string& failure) const;

  std::string product_, order_;
  int place_;
};

}  // namespace game
