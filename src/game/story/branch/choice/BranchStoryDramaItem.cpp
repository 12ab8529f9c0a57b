#include "game/story/branch/choice/BranchStoryDramaItem.h"

#include <algorithm>
#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/base/text/Format.h"
#include "game/core/LocalText.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/BranchTerms.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {

void BranchStoryDramaItem::Refresh(const DRMBranchStoryBatch& batch, std::function<void()> onSwitch) {
  const BranchStoryProxy& stories = BranchStories();
  const bool isSelected = batch.Id == stories.Selected(), isOpen = BranchStoryManager::CanBatchStart(batch.Id);
  const bool isFinished = stories.GetBatchState(batch.Id) == BatchState::Finished;
  onSwitch_ = std::move(onSwitch);
  engine::ShowPicture(*coverImg, batch.Image);
  titleTxt->SetText(LocalText(batch.BatchName));
  descTxt->SetText(LocalText(batch.Des));
  const int chapters = static_cast<int>(BranchTerms::GetLetters(batch.Id).size());
  const int read = std::min(stories.FindBatch(batch.Id)->FinishedChapterAmount, chapters);
  progressTxt->SetText(engine::Format("{0} {1}/{2}", LocalText("70211"), read, chapters));
  selectedImg->SetActive(isSelected);
  passGo->SetActive(isFinished);
  lockGo->SetActive(!isFinished && !isOpen);
  switchBtn->SetActive(!isFinished && isOpen && !isSelected);
  unLockMsgTxt->SetText(LocalText("70024", batch.UnlockLevel));
  newTag->SetActive(stories.IsNewStoryBatch(batch.Id));
}

}  // namespace game
