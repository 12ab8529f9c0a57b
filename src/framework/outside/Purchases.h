#pragma once

#include <functional>
#include <optional>
#include <string>

namespace framework {

/// The store, where the player pays with real money.
class Purchases {
 public:
  /// No `errorCode` means that the product is paid. Otherwise the code says why not.
  using Done = std::function<void(std::optional<int> errorCode)>;
  static constexpr int kNotBought = -1;

  virtual ~Purchases() = default;
  /// Answers exactly once, in a later step.
  void Buy(const std::string& product, Done done);
  /// Asks about a payment if the last run ended before it heard the answer. Answers like Buy(): kNotBought means that
  /// there was no payment, any other code that nobody can tell yet.
  void CheckPayment(const std::string& product, Done done);

 protected:
  virtual void Ask(const std::string& product, Done done) = 0;
  virtual void AskAgain(const std::string& product, Done done) = 0;
};

/// Follows the script for "Purchases.buy" and "Purchases.recall".
class ScriptedPurchases : public Purchases {
 protected:
  void Ask(const std::string& product, Done done) override;
  void AskAgain(const std::string& product, Done done) override;
};

}  // namespace framework
