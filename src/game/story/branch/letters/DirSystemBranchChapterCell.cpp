#include "game/story/branch/letters/DirSystemBranchChapterCell.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "game/core/LocalText.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/BranchTerms.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {

void DirSystemBranchChapterCell::RefreshData(const DRMBranchStory& chapter) {
  const bool isDone = BranchStories().HadReciveReward(chapter.Id), mayRead = BranchStoryManager::MayRead(chapter);
  SetChapter(chapter.ChapterTitleLocalID, chapter.ChapterTitle, chapter.ChapterIcon);
  ShowStage(isDone ? Stage::Done : mayRead ? Stage::Open : Stage::Locked);
  const bool isOpen = GetStage() == Stage::Open;

  unlockMsg->Object().SetActive(IsLockedState() && !BranchStoryManager::HasUnlockChapter(chapter));
  unlockMsg->SetText(LocalText("70024", BranchTerms::GetUnlockLevel(chapter)));
  const std::vector<std::string> needs = BranchStoryManager::GetBranchStoryOrder(chapter).NeedItems;
  orderTaskTrans->SetActive(isOpen && !needs.empty());
  BranchStoryTaskItem::ShowAll(branchStoryTaskItems, needs);
  reward_ = RewardHelper::GetBranchStoryRewardData(BranchTerms::GetReward(chapter));
  rewardPkgTrans->SetActive(isOpen && !reward_.empty());
  ShowReady(isOpen && MergeOrderProxy::HasAll(needs));
}

void DirSystemBranchChapterCell::ShowReady(bool ready) {
  constexpr float kGrow = 1.2f, kShrink = 0.9f, kSeconds = 0.6f;
  redDotGo->SetActive(ready);
  if (!ready) return;
  engine::SceneObject& play = PlayButton().Object();
  engine::Tweens::KillAll(play);
  play.Place().SetScale(1);
  engine::Sequence(play)
      .Append(engine::Tween(play).Scale(kGrow, kSeconds).Ease(engine::Ease::Linear))
      .Append(engine::Tween(play).Scale(kShrink, kSeconds).Ease(engine::Ease::Linear))
      .Loops(-1, engine::Loop::ThereAndBack);
}

void DirSystemBranchChapterCell::SetPlace(int index, bool isLast) {
  const bool liesRight = index % 2 == 1;
  lineLeftGo->SetActive(liesRight && !isLast);
  lineRightGo->SetActive(!liesRight && !isLast);
}

void DirSystemBranchChapterCell::OnClickRewardBtn() {
  CommonRewardTip::Show(*rewardPkgTrans, "", reward_);
}

}  // namespace game
