/*
 * Puts a new side-story box among the player's order rewards once they have completed a letter and
 * the item search finds no box of either kind.
 */
#include "game/story/branch/letters/LostBox.h"

#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/player/PlayerHooks.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game {
namespace {

// An id without a row, such as the -1 of a player who has completed nothing, counts as no letter,
// and so does a chapter with Section 0.
bool HasReadLetter() {
  const auto* last = FindRow<DRMBranchStory>(BranchStories().Model().ChapterIDCompleted);
  return last && last->Section > 0;
}

bool HasBox(int type) {
  return !ItemRules::SearchAllMergeItems(type, {}, true).empty();
}

}  // namespace

void ReplaceLostBox() {
  using namespace MergeItemType;
  if (!BranchStoryManager::IsOn() || !BranchStories().IsOpen() || !HasReadLetter()) return;
  if (HasBox(BranchStoryBox) || HasBox(BranchStoryBoxB)) return;
  // InVersion(1) holds for a saved version of 1 or lower, so a save of version 2 gets
  // BranchStoryBoxB unless IsCppUser() is true.
  const bool isOfOldKind = CampaignHelper::Instance().IsCppUser() || BranchStories().InVersion(1);
  const DRMergeItem* box = ItemConfig::GetMergeItem(isOfOldKind ? BranchStoryBox : BranchStoryBoxB, 1);
  if (!box) return;
  PlayerHooks::Instance().AddOrderReward(
      {box->ConfigId, {static_cast<int>(MergeItemSource::BranchStory), TDGetSourceKey::BranchStory, "Repaire"}});
}

}  // namespace game
