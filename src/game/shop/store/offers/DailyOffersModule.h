#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/shop/store/StoreHeading.h"
#include "game/shop/store/offers/DailyOfferHelper.h"
#include "game/shop/store/offers/DailyOfferSoftGuide.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// The daily offers, with a button that renews them early.
class DailyOffersModule : public engine::Component {
  PARTS((StoreHeading, Heading), (engine::Label, DailyOffersCountDown), (engine::SceneObject, DailyOffers),
        (DailyOfferHelper, DailyOffer_), (engine::SceneObject, DailyOffersAdBtn),
        (engine::SceneObject, DailyOffersDiamondBtn), (PriceButton, DailyOffersCountDownBtn),
        (engine::Label, DailyOffersText), (DailyOfferSoftGuide, SoftGuide))
  CLICKS(ClickDailyOfferInfo, ClickRefreshDailyOffer)

 public:
  void Refresh();
  void ShowGuide() { SoftGuide->ShowSoftGuide(); }

  void ClickDailyOfferInfo();
  void ClickRefreshDailyOffer();

 private:
  void ShowOffers();
  void ShowRefreshButton();
};

}  // namespace game
