#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/shop/store/StoreHeading.h"
#include "game/shop/store/products/IAPProductHelper.h"

namespace game {

/// Energy for gems and for ads. Purchases are counted anew each day.
class EnergyModule : public engine::Component {
  PARTS((StoreHeading, Heading), (engine::Label, EnergyCountDown), (engine::SceneObject, EnergyAd),
        (engine::SceneObject, EnergyMini), (engine::Several<IAPProductHelper>, EnergyGoods))
  CLICKS(ClickEnergyInfo)

 public:
  void Refresh();
  void ClickEnergyInfo();
};

}  // namespace game
