#include "game/orders/dialogs/MergeOrderGuessDialog.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "game/core/LocalText.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void MergeOrderGuessHintItem::Fresh(const std::string& configId, bool isDone) {
  constexpr engine::Vec2 kSignSize{18, 26}, kItemSize{50, 50};
  const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
  const bool showsItem = item && isDone;
  doneBg->SetActive(showsItem);
  done->SetActive(showsItem);
  hintBox->SetActive(item && !isDone);
  needIconImage->Object().Place().SetSize(showsItem ? kItemSize : kSignSize);
  if (showsItem) {
    needIconImage->SetSprite(GetItemUISprite(item));
    needIconImage->SetColour(engine::kWhite);
  } else {
    ShowQuestionMark(*needIconImage);
    if (item) ShowBox(item->ItemType);
  }
}

void MergeOrderGuessHintItem::ShowBox(int itemType) {
  const int boxType = BoxItemRules::GetBoxTypeByItemType(itemType);
  const int level = ProxyManager::Get<MergeProxy>()->GetItemMaxLevelAll(boxType);
  const DRMergeItem* box = ItemConfig::GetMergeItem(boxType, level);
  if (box) return hintBoxIconImage->SetSprite(GetItemUISprite(box));
  ShowQuestionMark(*hintBoxIconImage);
  engine::Log::Error(engine::Format("Guess order cfg error , has no box: {0}_{1}", boxType, level));
}

void MergeOrderGuessDialog::Open(int orderId) {
  UIExtension::OpenUIForm<MergeOrderGuessDialog>(orderId, true);
}

engine::Value MergeOrderGuessDialog::Sample() {
  constexpr int kFlowerOrder = 100037;
  constexpr auto kFlowerBox = "Y1_04";
  if (!Orders().HasItemInOrderReward(ItemConfig::GetMergeItem(kFlowerBox)->ItemType)) {
    Orders().AddOrderReward({kFlowerBox, GetSourceInfo::Get("Mall")});
  }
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
  ShowRiddle(guessHeadRoot, riddle, needs);
  for (size_t i = 0; i < guessHintItems.size(); ++i) {
    guessHintItems[i]->Object().SetActive(i < needs.size());
    if (i < needs.size()) guessHintItems[i]->Fresh(needs[i], MergeOrderProxy::IsNeedItemCollectDone(i, needs));
  }
}

}  // namespace game
