#include "game/story/branch/BranchTerms.h"

#include <algorithm>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"
#include "game/story/branch/state/BranchStoryProxy.h"

namespace game::BranchTerms {
namespace {

const std::string& OfPlayer(const std::string& usual, const std::string& ofPayingPlayers) {
  return BranchStories().InVersion(1) || CampaignHelper::Instance().IsCppUser() ? ofPayingPlayers : usual;
}

}  // namespace

std::vector<StringInt> GetNeedItem(const DRMBranchStory& chapter) {
  return DataTableUtils::ParseStringIntArray(OfPlayer(chapter.NeedItemString, chapter.NeedItemStringCPP), ';', ',');
}

std::vector<std::string> NeedsOf(const DRMBranchStory& chapter) {
  std::vector<std::string> needs;
  for (const auto& [configId, count] : GetNeedItem(chapter)) needs.insert(needs.end(), std::max(count, 0), configId);
  return needs;
}

const std::string& GetReward(const DRMBranchStory& chapter) {
  return OfPlayer(chapter.Reward, chapter.RewardCPP);
}

bool HasArrivedForecastLevel() {
  return FindRow<DRMBranchStoryBatch>(
      [level = User().MergeLevel()](const DRMBranchStoryBatch& batch) { return level >= batch.ForecastLevel; });
}

bool HasArrivedUnlockLevel() {
  return FindRow<DRMBranchStoryBatch>(
      [level = User().MergeLevel()](const DRMBranchStoryBatch& batch) { return level >= batch.UnlockLevel; });
}

int GetUnlockLevel() {
  return All<DRMBranchStoryBatch>().front()->UnlockLevel;
}

int GetUnlockLevel(const DRMBranchStory& chapter) {
  const bool early = ABTestHelper::Instance().BranchStoryExpGroup() == ABTestHelper::Exp2;
  return early ? chapter.UnlockLevel_exp : chapter.UnlockLevel;
}

Chapters GetBranchStories(int batchId) {
  return All<DRMBranchStory>([=](const DRMBranchStory& chapter) { return chapter.BatchId == batchId; });
}

Chapters GetLetters(int batchId) {
  Chapters letters = GetBranchStories(batchId);
  std::erase_if(letters, [](const auto* chapter) { return chapter->Section == 0; });
  std::stable_sort(letters.begin(), letters.end(),
                   [](const auto* a, const auto* b) { return a->Section < b->Section; });
  return letters;
}

const DRMBranchStory* GetPrologue(int batchId) {
  return FindRow<DRMBranchStory>([=](const DRMBranchStory& chapter) {
    return chapter.BatchId == batchId && chapter.Section == 0 && IsWritten(chapter);
  });
}

}  // namespace game::BranchTerms
