#include "game/shop/grants/SaleDialog.h"

#include "game/shop/grants/IAPManager.h"

namespace game {

void SaleDialog::Sell(const std::string& productId, const std::string& group) {
  productId_ = productId;
  group_ = group;
  AddEventListener(EventId::PurchaseGranted, engine::On<&SaleDialog::OnPurchase>(this));
}

bool SaleDialog::IsOwned() const {
  return IAPManager::Instance().IsOwned(productId_, group_);
}

void SaleDialog::RequestPayment() {
  if (!Opened()) return;  // it is still opening: the tap was meant for the page below
  const bool wasOwned = IsOwned();
  IAPManager::Instance().BuyProductID(productId_, {.group = group_});
  if (wasOwned) Close(true);
}

void SaleDialog::OnPurchase(engine::Args&) {
  if (IsOwned()) Close(true);
}

}  // namespace game
