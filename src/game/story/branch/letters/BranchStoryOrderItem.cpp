#include "game/story/branch/letters/BranchStoryOrderItem.h"

#include <utility>

#include "engine/anim/Motions.h"
#include "engine/base/text/Format.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/dialogs/MergeItemDialog.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {

void BranchStoryOrderItem::Fresh() {
  const DRMBranchStory* letter = BranchStoryManager::FindLetterAtCounter();
  Object().SetActive(letter != nullptr);
  needs_ = letter ? BranchStoryManager::GetBranchStoryOrder(*letter) : std::vector<std::string>();
  if (!letter) {
    isReady_ = false;
  } else {
    Show(*letter);
  }
}

void BranchStoryOrderItem::Show(const DRMBranchStory& letter) {
  constexpr int kNewLetterSound = 2041, kReadySound = 2033;
  if (BranchStories().TryMarkOrderSeen(letter.Id)) SoundExtension::PlaySound(kNewLetterSound);
  size_t collected = 0;
  std::string missing;
  for (size_t i = 0; i < needs_.size(); ++i) {
    const bool isThere = MergeOrderProxy::IsNeedItemCollectDone(i, needs_);
    collected += isThere;
    if (!isThere && missing.empty()) missing = needs_[i];
  }
  if (missing.empty()) {
    const auto* batch = FindRow<DRMBranchStoryBatch>(letter.BatchId);
    Icon->SetPicture(batch ? batch->OrderIcon : "");
  } else {
    Icon->SetSprite(GetItemUISprite(missing));
  }
  Number->SetText(engine::Format("{0}/{1}", collected, needs_.size()));
  RedDot->SetActive(missing.empty());
  Glow->SetActive(missing.empty());
  if (std::exchange(isReady_, missing.empty()) || !isReady_) return;
  SoundExtension::PlaySound(kReadySound);
  engine::Motions::Play(Icon->Object(), "merge");
}

// Opens the letters, which list everything that is still missing.
void BranchStoryOrderItem::OnClick() {
  const auto showLetters = [] { BranchStoryDialog::Open(); };
  if (!MergeItemDialog::AskForStored(needs_, showLetters)) showLetters();
}

}  // namespace game
