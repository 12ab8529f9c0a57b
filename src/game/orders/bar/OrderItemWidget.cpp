#include "game/orders/bar/OrderItemWidget.h"

#include <algorithm>
#include <utility>

#include "engine/anim/Motions.h"
#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {

void OrderItemWidget::OnCreated() {
  rowHeight_ = NeedCon_2->Place().Anchored().y;
}

void OrderItemWidget::Refresh(const std::vector<std::string>& needs, int orderId, TLog::ItemInfoSource source) {
  engine::SceneObject* const rows[] = {NeedCon_1.Get(), NeedCon_2.Get(), NeedCon_3.Get()};
  count_ = std::min(needs.size(), std::size(rows));
  for (size_t i = 0; i < std::size(rows); ++i) rows[i]->SetActive(i + 1 == count_);
  wanted_ = needs.size();
  collected_ = 0;
  for (size_t piece = 0; piece < needs.size(); ++piece) {
    const bool isDone = MergeOrderProxy::IsNeedItemCollectDone(piece, needs);
    collected_ += isDone;
    if (piece < count_) Need(piece).Fresh(needs[piece], orderId, source, isDone);
  }
  ShowDone(IsDone());
}

void OrderItemWidget::ShowDone(bool done) {
  DoneBtnObj->SetActive(done);
  DoneBgLightObj->SetActive(done);
  Gather(done, !Object().ActiveInTree());
  if (wasDone_ && !done) IgnoreSecondTap(Object());  // it was to serve, but another guest got the item
  isNewlyDone_ = !std::exchange(wasDone_, done) && done;
  if (!isNewlyDone_) return;
  engine::Motions::Play(*DoneBtnObj, "merge");
}

OrderNeedItem& OrderItemWidget::Need(size_t piece) const {
  const std::vector<engine::Ref<OrderNeedItem>>* const rows[] = {&OrderNeedItems_1, &OrderNeedItems_2,
                                                                 &OrderNeedItems_3};
  const std::vector<engine::Ref<OrderNeedItem>>& slots = *rows[count_ - 1];
  return *slots[std::min(piece, slots.size() - 1)];
}

void OrderItemWidget::Gather(bool close, bool atOnce) {
  if (count_ == 0) return;
  constexpr float kCloseScales[] = {36.0f / 52, 36.0f / 44, 36.0f / 40}, kLift = 13, kSeconds = 0.2f;
  engine::SceneObject* const rows[] = {NeedCon_1.Get(), NeedCon_2.Get(), NeedCon_3.Get()};
  engine::SceneObject& row = *rows[count_ - 1];
  const float scale = close ? kCloseScales[count_ - 1] : 1, height = rowHeight_ + (close ? kLift : 0);
  if (row.Place().Scale().x == scale && row.Place().Anchored().y == height) return;
  engine::Tweens::Kill(row);
  engine::Tween(row).Scale(scale, atOnce ? 0 : kSeconds).Ease(engine::Ease::OutBack);
  engine::Tween(row).AnchoredY(height, atOnce ? 0 : kSeconds).Ease(engine::Ease::OutBack);
}

}  // namespace game
