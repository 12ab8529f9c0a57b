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

 protected:
  virtual void Ask(const std::string& product, Done done) = 0;
};

/// Does what the script says to "Purchases.buy".
class ScriptedPurchases : public Purchases {
 protected:
  void Ask(const std::string& product, Done done) override;
};

}  // namespace framework
