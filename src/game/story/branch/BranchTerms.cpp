#include "game/story/branch/BranchTerms.h"

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/FindRow.h"
#include "game/player/profile/UserProxy.h"
#include "game/story/BranchStoryProxy.h"

namespace game::BranchTerms {
namespace {

const std::string& OfPlayer(const std::string& usual, const std::string& ofPayingPlayers) {
  return BranchStoryProxy::InVersion(1) || CampaignHelper::Instance().IsCppUser() ? ofPayingPlayers : usual;
}

}  // namespace

std::vector<StringInt> GetNeedItem(const DRMBranchStory& chapter) {
  return DataTableUtils::ParseStringIntArray(OfPlayer(chapter.NeedItemString, chapter.NeedItemStringCPP), ';', ',');
}

const std::string& GetReward(const DRMBranchStory& chapter) {
  return OfPlayer(chapter.Reward, chapter.RewardCPP);
}

bool HasArrivedForecastLevel() {
  return FindRow<DRMBranchStoryBatch>(
      [level = User().MergeLevel()](const DRMBranchStoryBatch& batch) { return level >= batch.ForecastLevel; });
}

int GetUnlockLevel(const DRMBranchStory& chapter) {
  const bool early = ABTestHelper::Instance().BranchStoryExpGroup() == ABTestHelper::Exp2;
  return early ? chapter.UnlockLevel_exp : chapter.UnlockLevel;
}

std::vector<const DRMBranchStory*> GetBranchStories(const DRMBranchStoryBatch& batch) {
  return All<DRMBranchStory>([&](const DRMBranchStory& chapter) { return chapter.BatchId == batch.Id; });
}

}  // namespace game::BranchTerms
