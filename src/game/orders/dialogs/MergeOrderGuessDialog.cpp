#include "game/orders/dialogs/MergeOrderGuessDialog.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/ui/UIExtension.h"

namespace game {

void MergeOrderGuessHintItem::Fresh(const std::string& configId, bool isDone) {
  doneBg->SetActive(isDone);
  hintBox->SetActive(!isDone);
  if (isDone) return needIconImage->SetSprite(GetItemUISprite(configId));
  const int boxType = BoxItemRules::GetBoxTypeByItemType(configId);
  const DRMergeItem* box = ItemConfig::Get(MergeItemUtils::GetBoxConfigIds(boxType));
  if (!box) box = ItemConfig::Get(boxType, 1);  // the player has no such box yet
  if (box) return hintBoxIconImage->SetSprite(GetItemUISprite(box));
  hintBoxIconImage->Object().SetActive(false);
  engine::Log::Error(engine::Format("Guess order cfg error , has no box: {0}", boxType));
}

void MergeOrderGuessDialog::Open(int orderId) {
  UIExtension::OpenUIForm<MergeOrderGuessDialog>(orderId, true);
}

engine::Value MergeOrderGuessDialog::Sample() {
  constexpr int kFlowerOrder = 100037;
  return kFlowerOrder;
}

void MergeOrderGuessDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const int orderId = userData.Get<int>().value_or(0);
  const auto* riddle = FindRow<DRMergeOrderGuess>([=](const auto& one) { return one.OrderID == orderId; });
  const DRMergeOrder* order = OrderConfig::Get(orderId);
  if (DataTableUtils::IsConfigNull(riddle, orderId) || !order) return UGuiForm::Close();
  const std::vector<std::string> needs = MergeOrderProxy::NeedsOf(*order);
  titleText->SetText(LocalText(engine::ToText(riddle->Title)));
  hintText->SetText(LocalText(engine::ToText(riddle->Hint)));
  guessHeadRoot->Fresh(*riddle, needs);
  for (size_t i = 0; i < guessHintItems.size(); ++i) {
    guessHintItems[i]->Object().SetActive(i < needs.size());
    if (i < needs.size()) guessHintItems[i]->Fresh(needs[i], MergeOrderProxy::IsNeedItemCollectDone(i, needs));
  }
}

}  // namespace game
