#pragma once

#include "game/shop/store/MergePurchaseItemsList.h"
#include "game/shop/store/offers/AdDailyGift.h"
#include "game/shop/store/offers/DailyOffersModule.h"
#include "game/shop/store/offers/EnergyModule.h"
#include "game/shop/store/offers/StoryBoxModule.h"

namespace game {

/// The tab with everything that is sold for gems or changes every day.
class DailyTab : public MergePurchaseItemsList {
  PARTS((EnergyModule, EnergyModule_), (AdDailyGift, DailyGiftModule), (DailyOffersModule, DailyOffersModule_),
        (StoryBoxModule, StoryBoxModule_))

 public:
  void Load() override;
  void Refresh() override;

 protected:
  const engine::SceneObject* FindModule(PurchaseModule module) const override;
};

}  // namespace game
