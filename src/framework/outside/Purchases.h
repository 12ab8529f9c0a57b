#pragma once

#include <functional>
#include <optional>
#include <string>

namespace framework {

/// The store where money is paid.
class Purchases {
 public:
  /// None: it is paid. Else why not.
  using Done = std::function<void(std::optional<int> errorCode)>;
  static constexpr int kNotBought = -1;

  virtual ~Purchases() = default;
  /// Answers exactly once, later.
  void Buy(const std::string& product, Done done);
  /// What became of a payment whose answer the last run did not live to hear. Answers in the same way: with kNotBought
  /// when there was none, with any other code as long as nobody can tell.
  void Recall(const std::string& product, Done done);

 protected:
  virtual void Ask(const std::string& product, Done done) = 0;
  virtual void AskAgain(const std::string& product, Done done) = 0;
};

/// Does what the script says to "Purchases.buy" and "Purchases.recall".
class ScriptedPurchases : public Purchases {
 protected:
  void Ask(const std::string& product, Done done) override;
  void AskAgain(const std::string& product, Done done) override;
};

}  // namespace framework
