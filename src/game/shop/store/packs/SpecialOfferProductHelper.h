#pragma once

#include <functional>
#include <utility>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/store/packs/MergePurchaseItem.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// The card of a pack, with its contents, its remaining time and its price. One reward is shown large: gems, energy or
/// the first board item, depending on the layout.
class SpecialOfferProductHelper : public engine::Component {
  PARTS((engine::Label, Title1), (engine::Label, CountDown), (engine::SceneObject, HasTime), (PriceButton, BuyButton),
        (engine::SceneObject, LabelMore), (engine::Label, More), (engine::Optional<MergePurchaseItem>, FirstRewardItem),
        (engine::Optional<MergePurchaseItem>, FirstDiamonds), (engine::Optional<MergePurchaseItem>, FirstEnergy),
        (engine::SceneObject, Rewards), (MergePurchaseItem, RewardItem))

 public:
  FIELDS((bool, OneBox))  ///< whether all board items are shown as one box

  void OnCreated() override;
  /// Called every second. Rebuilds the card only for another pack.
  void Refresh(const DRMergePurchaseItem& row);

  // For pages outside the store: their own way to sell the pack, and their name in analytics
  std::function<void()> sell;
  TLog::ItemInfoSource page = TLog::ItemInfoSource::MergePurchaseItem;

 private:
  void Fill();
  /// Returns the large place, and the type of reward that belongs there.
  std::pair<MergePurchaseItem*, RewardType> Front() const;
  void Show(MergePurchaseItem& cell, const Reward& reward) const;
  /// Leaves the first item with the number of all.
  static void PutIntoBox(RewardList& rewards);
  void ShowTime();
  void DoPurchase();

  const DRMergePurchaseItem* drPurchaseItem_ = nullptr;
};

}  // namespace game
