#pragma once

#include <functional>
#include <utility>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/store/packs/MergePurchaseItem.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// The card of a pack: all that is in it, until when, and its price. One thing stands large in front: what the card has
/// a place for, gems, energy or the first thing for the board.
class SpecialOfferProductHelper : public engine::Component {
  PARTS((engine::Label, Title1), (engine::Label, CountDown), (engine::SceneObject, HasTime), (PriceButton, BuyButton),
        (engine::SceneObject, LabelMore), (engine::Label, More), (engine::Optional<MergePurchaseItem>, FirstRewardItem),
        (engine::Optional<MergePurchaseItem>, FirstDiamonds), (engine::Optional<MergePurchaseItem>, FirstEnergy),
        (engine::SceneObject, Rewards), (MergePurchaseItem, RewardItem))

 public:
  void OnCreated() override;
  /// Called every second; builds the card anew only for another pack.
  void Refresh(const DRMergePurchaseItem& row);

  // For a page that is not the store: its own way to sell the pack, and what the records call it
  std::function<void()> sell;
  TLog::ItemInfoSource page = TLog::ItemInfoSource::MergePurchaseItem;

 private:
  void Fill();
  /// The large place, and what belongs there.
  std::pair<MergePurchaseItem*, RewardType> Front() const;
  void ShowTime();
  void DoPurchase();

  const DRMergePurchaseItem* drPurchaseItem_ = nullptr;
};

}  // namespace game
