#pragma once

#include "game/player/rewards/RewardDialogItemData.h"
#include "game/story/branch/letters/BranchStoryTaskItem.h"
#include "game/story/catalog/ChapterCell.h"

namespace game {

struct DRMBranchStory;

/// A letter of a side story, with the things that it asks for and the present that it brings. A thread leads from each
/// to the next.
class DirSystemBranchChapterCell : public ChapterCell {
  PARTS((engine::SceneObject, orderTaskTrans), (engine::Several<BranchStoryTaskItem>, branchStoryTaskItems),
        (engine::SceneObject, rewardPkgTrans), (engine::SceneObject, redDotGo), (engine::Label, unlockMsg),
        (engine::SceneObject, lineLeftGo), (engine::SceneObject, lineRightGo))
  CLICKS(OnClickRewardBtn)

 public:
  void RefreshData(const DRMBranchStory& chapter);
  /// Its place in the list, from 0: they lie left and right in turn.
  void SetPlace(int index, bool isLast);
  void OnClickRewardBtn();

 private:
  void ShowReady(bool ready);

  RewardList reward_;
};

}  // namespace game
