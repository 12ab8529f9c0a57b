#pragma once

#include <string>

namespace game {

/// Tells the records and the services how one payment went. Made when the player is asked for it: one that is never
/// answered is told at the next start. Our store sells in dollars, at the prices of the table.
class PaymentReport {
 public:
  /// `place` is where the player bought it, as the records number it.
  PaymentReport(std::string productId, int place);

  /// Before the goods are given: the records tell what the player had until then.
  void Paid() const;
  /// He has them.
  void Given() const;
  void Refused(int code) const;

 private:
  std::string Waiting() const { return "purchase_" + product_; }
  void Tell(bool paid, const std::string& failure) const;

  std::string product_, order_;
  int place_;
};

}  // namespace game
