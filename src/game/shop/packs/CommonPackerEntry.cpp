#include "game/shop/packs/CommonPackerEntry.h"

#include "engine/ui/layout/RequirePart.h"
#include "game/core/utils/TimeUtils.h"
#include "game/shop/packs/PackOffers.h"
#include "game/shop/packs/PackSales.h"
#include "game/ui/UIExtension.h"

namespace game {

void CommonPackerEntry::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&CommonPackerEntry::ClickPack>(this));
}

void CommonPackerEntry::Offer(const DRMergePurchaseItem& pack, TLog::StoreShowSourceFrom openFrom) {
  if (pack_ != &pack) Icon->SetPicture(pack.PackIconPic);
  pack_ = &pack;
  openFrom_ = openFrom;
  const DRMergePurchaseItem* sold = PackOffers::OnSale(pack);
  if (sold) Label->SetText(TimeUtils::FormatActivityTime(PackSales::GetCountDown(sold->ProductKey)));
}

void CommonPackerEntry::ClickPack() {
  constexpr int kTapped = 4;
  // The pack may have gone off sale in this very second.
  if (const DRMergePurchaseItem* sold = PackOffers::OnSale(*pack_)) PackOffers::Open(*sold, kTapped, openFrom_);
}

}  // namespace game
