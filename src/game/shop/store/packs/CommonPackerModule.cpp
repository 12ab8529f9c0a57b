#include "game/shop/store/packs/CommonPackerModule.h"

#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackSales.h"

namespace game {

void CommonPackerModule::SetData(const DRMergePurchaseItem& row) {
  constexpr int kFeatured = 2;
  row_ = &row;
  type1_->Object().SetActive(row.ShopShowType != kFeatured);
  type2_->Object().SetActive(row.ShopShowType == kFeatured);
}

void CommonPackerModule::Refresh() {
  const bool onSale = PackSales::PackerShow(row_->ProductKey);
  Object().SetActive(onSale);
  if (!onSale) return;
  if (CommonPacks::IsCommonPack(*row_)) row_ = CommonPacks::Offered();
  (type1_->Object().Active() ? type1_ : type2_)->Refresh(*row_);
}

}  // namespace game
