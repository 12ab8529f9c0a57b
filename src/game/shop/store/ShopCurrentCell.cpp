#include "game/shop/store/ShopCurrentCell.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/scene/Every.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/player/PlayerHooks.h"
#include "game/shop/offers/DailyOfferTimer.h"
#include "game/shop/store/products/AdOffers.h"
#include "game/ui/UIExtension.h"

namespace game {

void ShopCurrentCell::OnCreated() {
  UIExtension::AddClickListener(engine::RequirePart<engine::Button>(Object()),
                                engine::On<&ShopCurrentCell::OnClickShop>(this));
}

void ShopCurrentCell::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::DailyOffersRefreshed,
                                            engine::On<&ShopCurrentCell::OnNewOffers>(this));
  DailyOfferRefreshHint->SetActive(false);
  showingDot_.Stop();
  showingDot_ = Start(engine::Every(1, [this] { RedDot->SetActive(AdOffers::HasNewOffers()); }));
  if (DailyOfferTimer::HasNewOffers()) showingHint_ = Start(ShowHint());
}

void ShopCurrentCell::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::DailyOffersRefreshed,
                                               engine::On<&ShopCurrentCell::OnNewOffers>(this));
  showingHint_.Stop();
}

void ShopCurrentCell::OnNewOffers(engine::Args&) {
  showingHint_.Stop();
  showingHint_ = Start(ShowHint());
}

engine::Routine ShopCurrentCell::ShowHint() {
  constexpr float kGrowSeconds = 0.3f, kStaySeconds = 5;
  DailyOfferTimer::MarkNewOffersSeen();
  TLog::DailyOfferRefreshNoticeShow();
  engine::SceneObject& hint = *DailyOfferRefreshHint;
  engine::Tweens::Kill(hint);
  hint.SetActive(true);
  hint.Place().SetScale(0);
  engine::Tween(hint).Scale(1, kGrowSeconds).Ease(engine::Ease::OutBack);
  co_await engine::Seconds(kGrowSeconds + kStaySeconds);
  engine::Tween(hint).Scale(0, kGrowSeconds).Ease(engine::Ease::OutSine);
  co_await engine::Seconds(kGrowSeconds);
  hint.SetActive(false);
}

void ShopCurrentCell::OnClickShop() {
  RemoveHightlight(true);
  PlayerHooks::Instance().OpenStore(StoreButton::Shop);
}

}  // namespace game
