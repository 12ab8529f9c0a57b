#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/BoardRows.h"
#include "game/player/profile/PurchaseModel.h"

namespace game {

/// An item in a chain: in colour, grey if the player has only seen it, or a question mark. It has a price if the shop
/// sells it today.
class IconGoodsPart : public engine::Component {
  PARTS((engine::SceneObject, Known), (engine::SceneObject, Unknown), (engine::SceneObject, Chosen),
        (engine::SceneObject, OnSale), (engine::Image, Item), (engine::SceneObject, Arrow),
        (engine::SceneObject, Pointer), (engine::Button, Price), (engine::SceneObject, Icon), (engine::Label, Text_),
        (engine::SceneObject, Free), (engine::Button, TxtDebugInfo))

 public:
  struct Marks {
    bool selected;  ///< the page is about this item
    bool hasArrow;
    bool isFree;  ///< one piece costs nothing
  };
  void Init(const DRMergeCollection& row, const Marks& marks);

  const std::string& ItemId() const { return row_->ItemID; }
  /// Returns today's shop offer for this item, or nullptr if there is none left.
  const DailyOffer& Offer() const { return offer_; }
  engine::Button& BuyButton() const { return *Price; }
  /// Shows the item's id. Testers tap it to get the item at the counter.
  engine::Button& IdButton() const { return *TxtDebugInfo; }
  /// Buys one piece for diamonds, or takes it if it is free. Returns false if the player has too few diamonds; the
  /// store then opens.
  bool OnBuyClicked();

 private:
  void ShowPrice();

  const DRMergeCollection* row_ = nullptr;
  DailyOffer offer_;
  bool isFree_ = false;
};

}  // namespace game
