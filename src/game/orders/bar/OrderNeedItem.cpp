#include "game/orders/bar/OrderNeedItem.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/player/lessons/UIGuideProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/offers/DailyOffers.h"

namespace game {

void ShowQuestionMark(engine::Image& image) {
  constexpr engine::Colour kOnPaper{0.79f, 0.52f, 0.4f};
  image.SetPicture("sign-question");
  image.SetColour(kOnPaper);
}

void OrderNeedItem::Fresh(const std::string& configId, int orderId, TLog::ItemInfoSource source, bool isDone) {
  configId_ = configId;
  orderId_ = orderId;
  source_ = source;
  help_ = nullptr;
  Icon->SetSprite(GetItemUISprite(configId));
  Icon->SetColour(engine::kWhite);
  CollectDoneBg->SetActive(isDone);
  CollectDoneObj->SetActive(isDone);
  CanBuyFromDailyOfferMark->SetActive(!isDone && DailyOffers::FindInSellDailyOffer(configId) != nullptr);
}

void OrderNeedItem::Hide(std::function<void()> help) {
  help_ = std::move(help);
  CanBuyFromDailyOfferMark->SetActive(false);
  ShowQuestionMark(*Icon);
}

void OrderNeedItem::ShowArrival() {
  engine::Motions::Play(Icon->Object(), "merge");
}

void OrderNeedItem::OnClickItem() {
  if (help_) return help_();
  ProxyManager::Get<UIGuideProxy>()->ClickOrderInfo();
  CollectionManager::Instance().OpenCollectionInfoDialog(configId_, source_, engine::ToText(orderId_));
}

}  // namespace game
