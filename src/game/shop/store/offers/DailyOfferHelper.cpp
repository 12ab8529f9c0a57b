#include "game/shop/store/offers/DailyOfferHelper.h"

#include <utility>

#include "engine/base/text/Text.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/player/PlayerHooks.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/store/products/Checkout.h"
#include "game/ui/UIExtension.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

constexpr auto kGoods = "DailyOffer";

bool PayFor(const DailyOffersItemModel& offer) {
  return User().UseDiamond(offer.Price, {.exParam = offer.MergeItemId,
                                         .scene = DiamondTransferScene::DailyOffer,
                                         .OpenFrom = TLog::StoreShowSourceFrom::DailyOffer});
}

}  // namespace

void DailyOfferHelper::OnCreated() {
  const auto take = engine::On<&DailyOfferHelper::Take>(this);
  UIExtension::AddClickListener(*FreeButton, take);
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(PurchaseButton->Object()), take);
  UIExtension::AddClickListener(*InfoButton, engine::On<&DailyOfferHelper::OpenInfo>(this));
}

void DailyOfferHelper::Refresh(const DailyOffer& offer) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(offer->MergeItemId);
  if (DataTableUtils::IsConfigNull(row, offer->MergeItemId)) return Object().SetActive(false);
  constexpr float kSoldOutAlpha = 0.6f;
  const bool soldOut = offer->Left() <= 0;
  if (std::exchange(offer_, offer) != offer) engine::Pointer::Instance().Forget(Object());
  CountText->SetText(engine::Replace(LocalText("61234"), "{n}", engine::ToText(offer->Left())));
  ItemIcon->SetSprite(GetItemUISprite(row));
  ItemIcon->SetLook(soldOut ? engine::Look::Grey : engine::Look::Plain);
  ItemIcon->SetAlpha(soldOut ? kSoldOutAlpha : 1);
  ItemName->SetText(LocalText(row->Name) + " Lv" + engine::ToText(row->Level));
  PurchaseButton->Show(engine::ToText(offer->Price));
  FreeButton->Object().SetActive(offer->Price == 0);
  PurchaseButton->Object().SetActive(offer->Price > 0);
  CollectedButton->SetActive(soldOut);
}

void DailyOfferHelper::Take() {
  const DailyOffer offer = offer_;  // the shop may renew its offers before this is paid
  if (offer->Left() <= 0) return;
  const bool free = offer->Price == 0;
  TLog::StoreClick(offer->MergeItemId);
  if (!free && !PayFor(*offer)) return;
  Checkout::Report(kGoods, free ? TLog::StorePayType::Ad : TLog::StorePayType::Diamond,
                   engine::ToText(free ? 1 : offer->Price));
  TLog::DailyOffers(offer->MergeItemId, offer->Price);
  RewardDialog::Open(DailyOffers::Give(*offer));
}

void DailyOfferHelper::OpenInfo() {
  PlayerHooks::Instance().ShowItemInfo(offer_->MergeItemId, TLog::ItemInfoSource::DailyOfferHelper);
}

}  // namespace game
