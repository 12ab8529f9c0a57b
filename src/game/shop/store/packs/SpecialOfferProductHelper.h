#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/store/packs/MergePurchaseItem.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// The card of a pack: all that is in it, until when, and its price. One thing stands large in front: on one kind of
/// card the gems, on the other the first thing for the board.
class SpecialOfferProductHelper : public engine::Component {
  PARTS((engine::Label, Title1), (engine::Label, CountDown), (engine::SceneObject, HasTime), (PriceButton, BuyButton),
        (engine::SceneObject, LabelMore), (engine::Label, More), (engine::Optional<MergePurchaseItem>, FirstRewardItem),
        (engine::Optional<MergePurchaseItem>, FirstDiamonds), (engine::SceneObject, Rewards),
        (MergePurchaseItem, RewardItem))

 public:
  void OnCreated() override;
  /// Called every second; builds the card anew only for another pack.
  void Refresh(const DRMergePurchaseItem& row);

 private:
  void Fill();
  void ShowTime();
  void DoPurchase();

  const DRMergePurchaseItem* drPurchaseItem_ = nullptr;
};

}  // namespace game
