#include "game/shop/store/offers/EnergyModule.h"

#include "framework/language/LocalizationComponent.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/GameEntry.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/PurchaseProxy.h"
#include "game/ui/dialogs/MergeTipDialog.h"

namespace game {

void EnergyModule::Refresh() {
  const bool withoutFilms = ABTestHelper::Instance().Game140();
  ProxyManager::Get<PurchaseProxy>()->RefreshEnergySection();
  EnergyCountDown->SetText(TimeUtils::GetTimeFormatDisZero());
  EnergyAd->SetActive(!withoutFilms);
  EnergyMini->SetActive(withoutFilms);
  for (const auto& product : EnergyGoods) product->Refresh();
}

void EnergyModule::ClickEnergyInfo() {
  const auto textOf = [](const char* key) { return GameEntry::Localization().GetString(key); };
  MergeTipDialog::Open(textOf("51001"), textOf("62004"));
}

}  // namespace game
