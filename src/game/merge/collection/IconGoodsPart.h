#pragma once

#include <string_view>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/BoardRows.h"
#include "game/player/profile/PurchaseModel.h"

namespace game {

/// A thing in its chain: known, seen only from afar, or still a question mark; with its price when the shop sells it
/// today.
class IconGoodsPart : public engine::Component {
  PARTS((engine::SceneObject, Known), (engine::SceneObject, Unknown), (engine::SceneObject, Chosen),
        (engine::SceneObject, OnSale), (engine::Image, Thing), (engine::SceneObject, Arrow),
        (engine::SceneObject, Pointer), (engine::Button, Price), (engine::SceneObject, Icon), (engine::Label, text_),
        (engine::SceneObject, Free), (engine::Button, txtDebugInfo))

 public:
  struct Marks {
    bool selected;  ///< the page is about this one
    bool hasArrow;
    bool isPresent;  ///< one of them costs nothing
  };
  void Init(const DRMergeCollection& row, const Marks& marks);

  /// Whether the player may see what it is.
  bool Shown() const { return Thing->Object().Active(); }
  /// What the shop has of it today; none when it has nothing left.
  const DailyOffer& Offer() const { return offer_; }
  engine::Button& BuyButton() const { return *Price; }
  /// Its id, for testers at the counter.
  engine::Button& IdButton() const { return *txtDebugInfo; }
  /// One of them, for gems unless it is a present. False when the player has too few, who then sees where there are
  /// more.
  bool Buy();

  /// The same for any thing.
  static DailyOffer OfferOf(std::string_view itemId);

 private:
  DailyOffer offer_;
  bool isPresent_ = false;
};

}  // namespace game
