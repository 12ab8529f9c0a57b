#pragma once

#include "engine/ui/layout/Binding.h"
#include "game/shop/store/packs/SpecialOfferProductHelper.h"

namespace game {

/// A place of the store for one pack, on a card of one of two kinds.
class CommonPackerModule : public engine::Component {
  PARTS((SpecialOfferProductHelper, type1_), (SpecialOfferProductHelper, type2_))

 public:
  void SetData(const DRMergePurchaseItem& row);
  /// Shows itself while the pack, or another size of it, is on sale.
  void Refresh();
  const std::string& ProductKey() const { return row_->ProductKey; }

 private:
  const DRMergePurchaseItem* row_ = nullptr;
};

}  // namespace game
