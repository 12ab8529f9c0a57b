#pragma once

#include "game/player/rewards/Reward.h"
#include "game/story/branch/letters/BranchStoryTaskItem.h"
#include "game/story/catalog/ChapterCell.h"

namespace game {

struct DRMBranchStory;

/// The card of a letter, with the items it needs and the reward it gives. A line leads from each card to the next.
class DirSystemBranchChapterCell : public ChapterCell {
  PARTS((engine::SceneObject, orderTaskTrans), (engine::Several<BranchStoryTaskItem>, branchStoryTaskItems),
        (engine::SceneObject, rewardPkgTrans), (engine::SceneObject, redDotGo), (engine::Label, unlockMsg),
        (engine::SceneObject, lineLeftGo), (engine::SceneObject, lineRightGo))
  CLICKS(OnClickRewardBtn)

 public:
  void RefreshData(const DRMBranchStory& chapter);
  /// Sets the place in the list, from 0. Cards lie left and right in turn.
  void SetPlace(int index, bool isLast);
  void OnClickRewardBtn();

 private:
  void ShowReady(bool ready);

  RewardList reward_;
};

}  // namespace game
