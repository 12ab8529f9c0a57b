#pragma once

#include <string>

#include "game/ui/BaseDialog.h"

namespace game {

/// Sells one ware for money, and goes as soon as the player has it: however late his payment comes, and also when he
/// has opened the dialog anew meanwhile.
class SaleDialog : public BaseDialog {
 protected:
  /// On every opening in which it sells; see IAPManager::Ware.
  void Sell(const std::string& productId, const std::string& ware = "");
  /// He has tapped the price.
  void AskForMoney();

 private:
  bool IsSold() const;
  void OnPurchase(engine::Args&);

  std::string productId_, ware_;
};

}  // namespace game
