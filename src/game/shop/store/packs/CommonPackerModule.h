#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/shop/store/packs/SpecialOfferProductHelper.h"

namespace game {

/// The card of one pack in the store. There are two kinds of cards, and the table says which one to use.
class CommonPackerModule : public engine::Component {
  PARTS((SpecialOfferProductHelper, type1_), (SpecialOfferProductHelper, type2_))

 public:
  void SetData(const DRMergePurchaseItem& row);
  /// Shows the card while the pack, or another size of it, is on sale.
  void Refresh();
  const std::string& ProductKey() const { return row_->ProductKey; }

 private:
  const DRMergePurchaseItem* row_ = nullptr;
};

}  // namespace game
