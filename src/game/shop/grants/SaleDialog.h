#pragma once

#include <string>

#include "game/ui/BaseDialog.h"

namespace game {

/// Sells one product for money. It closes as soon as the player owns it, however late the payment comes, and even if
/// the dialog was opened again meanwhile.
class SaleDialog : public BaseDialog {
 protected:
  /// Call this on every opening in which the dialog sells something. See IAPManager::ProductGroup.
  void Sell(const std::string& productId, const std::string& group = "");
  /// Call this when the player taps the price.
  void RequestPayment();

 private:
  bool IsOwned() const;
  void OnPurchase(engine::Args&);

  std::string productId_, group_;
};

}  // namespace game
