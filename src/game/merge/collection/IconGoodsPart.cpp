#include "game/merge/collection/IconGoodsPart.h"

#include "engine/anim/Motions.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/testing/TestConfig.h"
#include "game/debug/bot/BoardInput.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {

void IconGoodsPart::Init(const DRMergeCollection& row, const Marks& marks) {
  const MergeCollProxy& discoveries = *ProxyManager::Get<MergeCollProxy>();
  const bool isSpecial = row.PageOrder == CollectionManager::kSpecialPage;  // only the shop sells these
  row_ = &row;
  offer_ = isSpecial ? nullptr : DailyOffers::FindInSellDailyOffer(row.ItemID);
  const bool onSale = offer_ != nullptr;
  isFree_ = marks.isFree;
  const bool grey = !isSpecial && !onSale && discoveries.GrayIconOnInfoPage(row.ItemID);
  const bool shown = marks.selected || onSale || grey || discoveries.IsDiscovered(row.ItemID);

  const engine::SceneObject& background = marks.selected ? *Chosen : onSale ? *OnSale : shown ? *Known : *Unknown;
  for (engine::SceneObject* one : {Known.Get(), Unknown.Get(), Chosen.Get(), OnSale.Get()}) {
    one->SetActive(one == &background);
  }
  Item->Object().SetActive(shown);
  Item->SetSprite(GetItemUISprite(row.ItemID));
  Item->SetLook(grey ? engine::Look::Grey : engine::Look::Plain);
  Pointer->SetActive(marks.selected);
  Arrow->SetActive(marks.hasArrow);
  Price->Object().SetActive(onSale);
  if (onSale) ShowPrice();
  TxtDebugInfo->Object().SetActive(TestConfig::IsShowOrderDebugInfo.Get() && BoardInput::Screen());
  engine::RequirePart<engine::Label>(TxtDebugInfo->Object()).SetText(row.ItemID);
}

void IconGoodsPart::ShowPrice() {
  const int price = offer_->Price;
  const float width = price < 10 ? 13 : price < 100 ? 22 : 32;
  Icon->SetActive(!isFree_);
  Text_->Object().SetActive(!isFree_);
  Text_->SetText(engine::ToText(price));
  Text_->Object().GetOrAdd<engine::LayoutHints>().SetPreferred({width, 0});
  Free->SetActive(isFree_);
}

bool IconGoodsPart::OnBuyClicked() {
  if (!offer_ || offer_->Left() < 1) return false;
  const UseDiamondExtParameters reason{.exParam = offer_->MergeItemId,
                                       .scene = DiamondTransferScene::ItemDetailPage,
                                       .OpenFrom = TLog::StoreShowSourceFrom::NoDiamond};
  if (!isFree_ && !User().UseDiamond(offer_->Price, reason)) return false;
  DailyOffers::Give(*offer_);
  TrailEffectUI::FlyItem(Item->Sprite(), &Item->Object());
  engine::Motions::Play(Item->Object(), "merge");
  return true;
}

}  // namespace game
