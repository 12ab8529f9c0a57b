#include "game/shop/packs/dialogs/SpecialGiftDialog.h"

#include <utility>

#include "engine/scene/Every.h"
#include "game/analytics/events/PageEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/store/products/Checkout.h"

namespace game {

void SpecialGiftDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<PackDialogData>();
  isSample_ = data && data->isSample;
  closeAction_ = data ? data->closeAction : nullptr;
  if (!isSample_ && !PackSales::IsSpecialOfferPackerEnable()) return UGuiForm::Close();
  TLog::ThinkingShowPagePack("SpecialGiftDialog");
  AddEventListener(EventId::PurchaseGranted, engine::On<&SpecialGiftDialog::OnPurchase>(this));
  Start(engine::Every(1, [this] { Refresh(); }));
}

void SpecialGiftDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (const auto closeAction = std::exchange(closeAction_, nullptr); closeAction && !isShutdown) closeAction();
}

void SpecialGiftDialog::Refresh() {
  constexpr float kWithoutCards = 105, kCardPitch = 145;
  int count = 0;
  for (const auto& card : Cards) {
    const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(card->Object().Name());
    const bool isOnSale = row && (isSample_ || PackSales::PackerShow(row->ProductKey));
    card->Object().SetActive(isOnSale);
    if (!isOnSale) continue;
    card->page = TLog::ItemInfoSource::SpecialGiftDialog;
    card->sell = [this, row] { Buy(*row); };
    card->Refresh(*row);
    ++count;
  }
  if (count == 0) return Close();
  Panel->Place().SetHeight(kWithoutCards + kCardPitch * static_cast<float>(count));
  CountDownText->SetText(TimeUtils::FormatActivityTime(PackSales::GetCountDown(PackSales::kGiftBundles[0])));
}

void SpecialGiftDialog::Buy(const DRMergePurchaseItem& row) {
  if (Opened()) Checkout::Buy(row);  // until then, the tap was meant for the page below
}

}  // namespace game
