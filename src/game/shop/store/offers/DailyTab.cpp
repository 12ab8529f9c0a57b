#include "game/shop/store/offers/DailyTab.h"

#include "game/shop/offers/DailyOfferTimer.h"

namespace game {

void DailyTab::Load() {
  const bool open = DailyOfferTimer::IsDailyOfferOpen();
  DailyOffersModule_->Object().SetActive(open);
  if (open) DailyOffersModule_->ShowGuide();
}

void DailyTab::Refresh() {
  EnergyModule_->Refresh();
  DailyGiftModule->RefreshGiftView();
  StoryBoxModule_->Refresh();
  if (DailyOffersModule_->Object().Active()) DailyOffersModule_->Refresh();
}

const engine::SceneObject* DailyTab::FindModule(PurchaseModule module) const {
  if (module == PurchaseModule::Energy) return &EnergyModule_->Object();
  if (module == PurchaseModule::StoryBox) return &StoryBoxModule_->Object();
  return module == PurchaseModule::DailyOffers ? &DailyOffersModule_->Object() : nullptr;
}

}  // namespace game
