#include "game/orders/bar/MergeOrderItemGuess.h"

#include "engine/base/values/Contains.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/dialogs/MergeOrderGuessDialog.h"

namespace game {

void MergeOrderItemGuessHeadItem::OnFreshPart(const DRMergeOrderGuess& riddle, const std::vector<std::string>& needs) {
  constexpr engine::Colour kDark{0.42f, 0.25f, 0.35f};
  const std::vector<std::string> dark = engine::Split(riddle.Silhouette, ',');
  for (size_t i = 0; i < PartItems.size(); ++i) {
    engine::Image& part = *PartItems[i];
    part.Object().SetActive(i < needs.size());
    if (i >= needs.size()) continue;
    const bool isDark = !MergeOrderProxy::IsNeedItemCollectDone(i, needs) && engine::Contains(dark, needs[i]);
    part.SetSprite(GetItemUISprite(needs[i]));
    part.SetLook(isDark ? engine::Look::Silhouette : engine::Look::Plain);
    part.SetColour(isDark ? kDark : engine::kWhite);
  }
}

void ShowRiddle(const std::vector<engine::Ref<MergeOrderItemGuessHeadItem>>& pictures, const DRMergeOrderGuess* riddle,
                const std::vector<std::string>& needs) {
  for (const auto& picture : pictures) {
    const bool isWanted = riddle && picture->Object().Name() == riddle->Prefab;
    picture->Object().SetActive(isWanted);
    if (isWanted) picture->OnFreshPart(*riddle, needs);
  }
}

void MergeOrderItemGuess::Fresh(const ShownOrder& order) {
  MergeOrderItem::Fresh(order);
  for (size_t i = 0; i < order.needs.size(); ++i) {
    if (!MergeOrderProxy::IsNeedItemCollectDone(i, order.needs)) Need(i).Hide([this] { OnOpenGuess(); });
  }
  const auto* riddle = FindRow<DRMergeOrderGuess>([&](const auto& one) { return one.OrderID == order.orderId; });
  DataTableUtils::IsConfigNull(riddle, order.orderId);  // reports a missing row
  ShowRiddle(GuessHeadItems, riddle, order.needs);
}

void MergeOrderItemGuess::OnOpenGuess() {
  MergeOrderGuessDialog::Open(Order().orderId);
}

}  // namespace game
