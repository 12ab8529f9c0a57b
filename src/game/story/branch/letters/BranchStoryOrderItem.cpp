#include "game/story/branch/letters/BranchStoryOrderItem.h"

#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/base/run/Log.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/orders/OrderSounds.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/choice/BranchStoryDramaDialog.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {

void BranchStoryOrderItem::Fresh() {
  const auto order = BranchStoryManager::GetCurBranchStoryOrder();
  Object().SetActive(order.has_value());
  needs_ = order ? order->NeedItems : std::vector<std::string>();
  if (!order) return;
  if (BranchStories().TryMarkOrderSeen(order->ChapterId)) SoundExtension::PlaySound(OrderSounds::NewGuest);
  if (const auto* batch = FindRow<DRMBranchStoryBatch>(BranchStories().SelectBatchID())) {
    engine::ShowPicture(*HeadIcon, batch->OrderIcon);
  }
  ChapterIdMeshText->SetText(engine::ToText(order->Section));
  ItemWidget->Refresh(needs_, order->OrderId, TLog::ItemInfoSource::OrderItemWidget);
  Object().Place().SetWidth(ItemWidget->CardWidth());
  const int doneId = ItemWidget->IsDone() ? order->OrderId : 0;
  if (std::exchange(recordOrderDoneId_, doneId) != doneId && doneId) SoundExtension::PlaySound(OrderSounds::Ready);
}

engine::SceneObject* BranchStoryOrderItem::ReadyButton() const {
  return !needs_.empty() && ItemWidget->IsDone() ? &ItemWidget->DoneButton() : nullptr;
}

void BranchStoryOrderItem::OnDisabled() {
  SideCard::OnDisabled();
  recordOrderDoneId_ = 0;
}

void BranchStoryOrderItem::OnBtnClickDone() {
  if (!MergeItemDialog::AskForStored(needs_, [] { BranchStoryDialog::Open(); })) {
    engine::Log::Error("剧情订单提交触发异常：背包不足");
  }
}

void BranchStoryOrderItem::OnClickSwitchBtn() {
  BranchStoryDramaDialog::Open();
}

}  // namespace game
