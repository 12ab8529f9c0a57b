#include "core/GameTest.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/player/saving/ProxyManager.h"
#include "game/story/branch/BranchTerms.h"

namespace game {
namespace {

using namespace BranchTerms;
using testing::ElementsAre;

class BranchTermsTest : public GameTest {
 protected:
  BranchTermsTest() { ProxyManager::Instance().InitProxy(); }
};

TEST_F(BranchTermsTest, SomeColumnsAreForPayingPlayers) {
  const DRMBranchStory chapter{.UnlockLevel = 9,
                               .NeedItemString = "A2_03,2;B1_02,1",
                               .NeedItemStringCPP = "A2_04,5",
                               .Reward = "2,10",
                               .RewardCPP = "3,10"};
  EXPECT_THAT(GetNeedItem(chapter), ElementsAre(StringInt{"A2_03", 2}, StringInt{"B1_02", 1}));
  EXPECT_EQ(GetReward(chapter), "2,10");
  CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true);
  EXPECT_THAT(GetNeedItem(chapter), ElementsAre(StringInt{"A2_04", 5}));
  EXPECT_EQ(GetReward(chapter), "3,10");
}

}  // namespace
}  // namespace game
