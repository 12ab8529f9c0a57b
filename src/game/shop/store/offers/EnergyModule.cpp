#include "game/shop/store/offers/EnergyModule.h"

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/shop/PurchaseProxy.h"
#include "game/ui/dialogs/MergeTipDialog.h"

namespace game {

void EnergyModule::Refresh() {
  const bool withoutAds = ABTestHelper::Instance().Game140();
  Shop().RefreshEnergySection();
  EnergyCountDown->SetText(TimeUtils::GetTimeFormatDisZero());
  EnergyAd->SetActive(!withoutAds);
  EnergyMini->SetActive(withoutAds);
  for (const auto& product : EnergyGoods) product->Refresh();
}

void EnergyModule::ClickEnergyInfo() {
  MergeTipDialog::Open(LocalText("51001"), LocalText("62004"));
}

}  // namespace game
