#include "game/orders/bar/MergeOrderItem.h"

#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "game/core/testing/TestConfig.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderSounds.h"
#include "game/orders/OrderTerms.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

using OrderKind = ShownOrder::Kind;

}  // namespace

void OrderRewardItem::Fresh(const std::string& configId, int count) {
  Icon->SetSprite(GetItemUISprite(configId));
  RewardTxt->SetText("+" + engine::ToText(count));
}

float MergeOrderItem::Width() const {
  constexpr float kBonusWidth = 46;
  return Object().Place().Width() + (LimitTimeReward->Object().Active() ? kBonusWidth : 0);
}

// ---- contents

void MergeOrderItem::Fresh(const ShownOrder& order) {
  const bool isAnother = order_.headIcon != order.headIcon;
  order_ = order;
  if (isAnother) engine::ShowPicture(*HeadIcon, order_.headIcon);
  WalksIn->SetActive(order_.kind == OrderKind::WalkIn || order_.kind == OrderKind::Opened);
  ForNewItem->SetActive(order_.kind == OrderKind::ForNewItem);
  FromTheHeart->SetActive(order_.kind == OrderKind::Heart);
  TinyOrderTip->SetActive(order_.IsOwn() && TestConfig::ShowTestButton());
  ShowReward();
  ItemWidget->Refresh(order_.needs, order_.orderId, TLog::ItemInfoSource::Order);
  if (IsOrderDone() && !std::exchange(hasRung_, true)) SoundExtension::PlaySound(OrderSounds::Ready);
  if (order_.isNew) SoundExtension::PlaySound(OrderSounds::NewGuest);
  const bool hasTwoRewards = order_.rewardItems.size() > 1;
  Object().Place().SetWidth(hasTwoRewards ? OrderItemWidget::kWideCardWidth : ItemWidget->CardWidth());
  ShowNumber();
}

// Shows the order's id to testers, with a star if the rules have chosen its items.
void MergeOrderItem::ShowNumber() {
  const bool shows = TestConfig::IsShowOrderDebugInfo.Get();
  TxtDebugInfo->Object().SetActive(shows);
  if (!shows) return;
  TxtDebugInfo->SetText(engine::ToText(order_.orderId) + (Orders().Model().IsFinshAllOrder ? "(Loop)" : "") +
                        (Orders().Dynamic().HashDynamicInfo(order_.orderId) ? "*" : ""));
}

void MergeOrderItem::ShowReward() {
  constexpr float kMoneyHeight = 22, kRewardWidth = 49, kNarrowRewardWidth = 36;
  const bool isBoutique = order_.row && order_.row->IsBoutiqueDayOrder;
  BluePanelBg->SetActive(!isBoutique);
  RedPanelBg->SetActive(isBoutique);
  OrderRewardTickets->SetActive(order_.tickets > 0);
  TicketText->SetText("+" + engine::ToText(order_.tickets));
  OrderRewardCash->SetActive(order_.coins > 0);
  RewardTxt->SetText("+" + engine::ToText(order_.coins));
  OrderRewardItems->SetActive(!order_.rewardItems.empty());
  // Items are above the coins, and beside the tickets if there are any
  const engine::Place &coins = OrderRewardCash->Place(), &tickets = OrderRewardTickets->Place();
  OrderRewardItems->Place().SetAnchored({tickets.Anchored().x - (order_.tickets > 0 ? tickets.Width() : 0),
                                         coins.Anchored().y + (order_.coins > 0 ? kMoneyHeight : 0)});
  OrderRewardItem* const cells[] = {RewardItem1.Get(), RewardItem2.Get()};
  // Two rewards are narrower, which keeps the guest's face visible
  const float width = order_.rewardItems.size() > 1 ? kNarrowRewardWidth : kRewardWidth;
  for (size_t i = 0; i < std::size(cells); ++i) {
    cells[i]->Object().SetActive(i < order_.rewardItems.size());
    if (i >= order_.rewardItems.size()) continue;
    engine::Place& place = cells[i]->Object().Place();
    place.SetWidth(width);
    place.SetAnchored({-width * (static_cast<float>(i) + 0.5f), place.Anchored().y});
    cells[i]->Fresh(order_.rewardItems[i].first, order_.rewardItems[i].second);
  }
  const bool hasBonus = order_.row && OrderTerms::GetTimeRewardLeftSeconds(*order_.row) > 0;
  LimitTimeReward->Object().SetActive(hasBonus);
  if (hasBonus) LimitTimeReward->Show(*order_.row);
}

// ---- coming and going

void MergeOrderItem::PlaceAt(float left) {
  isPlaced_ = true;
  engine::Place& place = Object().Place();
  place.SetAnchored({left + place.Width() / 2, place.Anchored().y});
}

void MergeOrderItem::MoveTo(float left) {
  constexpr float kSeconds = 0.3f;
  if (!isPlaced_) return PlaceAt(left);
  const engine::Place& place = Object().Place();
  const float centre = left + place.Width() / 2;
  engine::Tweens::Kill(Object());
  if (place.Anchored().x == centre) return;
  engine::Tween(Object()).AnchoredX(centre, kSeconds).Ease(engine::Ease::OutCubic);
  if (!IsOrderDone()) IgnoreSecondTap(ItemWidget->Object());  // a tap now was for the previous card
}

void MergeOrderItem::PopHead() {
  constexpr float kSeconds = 0.3f, kCoinsDelay = 0.9f;
  HeadIcon->Place().SetScale({1, 0});
  engine::Tween(*HeadIcon).Scale(1, kSeconds).Ease(engine::Ease::OutBack);
  if (order_.isNew) return;  // its bell has already rung
  engine::Sequence(*HeadIcon).Wait(kCoinsDelay).Call([] { SoundExtension::PlaySound(OrderSounds::NewGuest); });
}

void MergeOrderItem::ShowPaid() {
  constexpr float kStampSeconds = 0.15f, kRise = 20, kRiseSeconds = 0.4f, kFadeSeconds = 0.15f;
  DoneButton().SetActive(false);
  Paid->SetActive(true);
  Paid->Place().SetScale(1.6f);
  engine::Tween(*Paid).Scale(1, kStampSeconds).Ease(engine::Ease::OutBack);
  engine::Tween(*TsRewardCon).AnchoredY(kRise, kRiseSeconds).Relative().Ease(engine::Ease::OutCubic);
  engine::Tween(*TsRewardCon).Alpha(0, kFadeSeconds).Delay(kRiseSeconds);
}

float MergeOrderItem::Leave() {
  constexpr float kSeconds = 0.28f, kRest = 0.3f;
  engine::Tween(*ScaleRectT).Scale(0, kSeconds).Ease(engine::Ease::InBack);
  return kSeconds + kRest;
}

}  // namespace game
