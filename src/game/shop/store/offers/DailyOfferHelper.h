#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/player/profile/PurchaseModel.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// One of the daily offers: an item for the board, for gems or for free, while there are any left.
class DailyOfferHelper : public engine::Component {
  PARTS((engine::Label, CountText), (engine::Image, ItemIcon), (engine::Label, ItemName), (engine::Button, FreeButton),
        (PriceButton, PurchaseButton), (engine::SceneObject, CollectedButton), (engine::Button, InfoButton))

 public:
  void OnCreated() override;
  void Refresh(const DailyOffer& offer);

 private:
  void Take();
  void OpenInfo();

  DailyOffer offer_;
};

}  // namespace game
