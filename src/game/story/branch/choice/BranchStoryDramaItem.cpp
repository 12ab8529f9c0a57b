#include "game/story/branch/choice/BranchStoryDramaItem.h"

#include <algorithm>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/base/text/Format.h"
#include "game/core/LocalText.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {

void BranchStoryDramaItem::Refresh(const BranchStoryBatch& batch, std::function<void()> onSwitch) {
  const DRMBranchStoryBatch& row = *batch.Config;
  onSwitch_ = std::move(onSwitch);
  engine::ShowPicture(*coverImg, row.Image);
  titleTxt->SetText(LocalText(row.BatchName));
  descTxt->SetText(LocalText(row.Des));
  const int read = std::min(batch.Model->FinishedChapterAmount, batch.MaxChapterAmount);
  progressTxt->SetText(engine::Format("{0} {1}/{2}", LocalText("70211"), read, batch.MaxChapterAmount));
  selectedImg->SetActive(batch.hasSelect);
  passGo->SetActive(batch.hasDone);
  lockGo->SetActive(!batch.hasDone && !batch.hasUnlock);
  switchBtn->SetActive(!batch.hasDone && batch.hasUnlock);
  unLockMsgTxt->SetText(LocalText("70024", row.UnlockLevel));
  newTag->SetActive(BranchStories().IsNewStoryBatch(batch.BatchID));
}

}  // namespace game
