#include "game/story/branch/letters/BranchStoryOrderItem.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"
#include "game/core/services/SoundExtension.h"
#include "game/data/FindRow.h"
#include "game/orders/bar/MergeOrderItem.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/choice/BranchStoryDramaDialog.h"
#include "game/story/branch/choice/BranchStoryStartDialog.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {

void BranchStoryOrderItem::Fresh() {
  const DRMBranchStory* letter = BranchStoryManager::ChapterAtCounter();
  Object().SetActive(letter != nullptr);
  needs_ = letter ? BranchStoryManager::GetBranchStoryOrder(*letter) : std::vector<std::string>();
  if (letter) Show(*letter);
}

void BranchStoryOrderItem::Show(const DRMBranchStory& letter) {
  constexpr int kSomebodyComes = 2041;
  if (BranchStories().SeesOrderOf(letter.Id)) SoundExtension::PlaySound(kSomebodyComes);
  const auto* batch = FindRow<DRMBranchStoryBatch>(letter.BatchId);
  HeadIconImg->SetPicture(batch ? batch->OrderIcon : "");
  ChapterIdMeshText->SetText(engine::ToText(letter.Section));
  ItemWidget->Refresh(needs_, letter.Id);
  Object().Place().SetWidth(MergeOrderItem::WidthFor(needs_.size()));
}

void BranchStoryOrderItem::OnBtnClickDone() {
  if (MergeItemDialog::AskForStored(needs_, [] { BranchStoryDialog::Open(); })) return;
  engine::Log::Error("剧情订单提交触发异常：背包不足");
  Fresh();
}

/// A story that asks for nothing yet has no card here: its invitation or its letters come in place of it.
void BranchStoryOrderItem::OnClickSwitchBtn() {
  BranchStoryDramaDialog::Open([] {
    const int followed = BranchStories().Selected();
    if (BranchStories().GetBatchState(followed) == BatchState::Announced) {
      return BranchStoryStartDialog::Open({followed, true});
    }
    if (!BranchStoryManager::ChapterAtCounter()) BranchStoryDialog::Open();
  });
}

}  // namespace game
