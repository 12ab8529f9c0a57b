#include "dressup/DressTest.h"
#include "game/dressup/charm/CharacterCharmDialog.h"
#include "game/dressup/charm/CharmTipsDialog.h"
#include "game/dressup/wardrobe/WardrobeManager.h"

namespace game {
namespace {

using namespace WardrobeManager;

constexpr int kMila = 23, kSandals = 23107;

class CharmTest : public DressTest {
 protected:
  CharmTest() {
    Begin();
    GoHome();
    UnlockCharacters(kMila);
    constexpr int kThirdLevel = 150;
    AddTempCharm(kMila, kThirdLevel - GetCharacterCharm(kMila));
    OpenLadder();
  }
  void OpenLadder() {
    const auto data = std::make_shared<CharacterCharmDialog::Data>(CharacterCharmDialog::Data{.characterId = kMila});
    UIExtension::OpenUIForm<CharacterCharmDialog>(data);
    hands_->Wait(0.5);
  }
  size_t ClaimableRewards() const { return engine::FindVisible("claimBtn").size(); }
  // Collects the topmost reward, which is the highest.
  void Collect() {
    hands_->Tap("claimBtn[0]");
    hands_->Wait(0.5);
  }
};

TEST_F(CharmTest, PaysCharmRewardsImmediatelyAndOnce) {
  EXPECT_EQ(ClaimableRewards(), 4u) << "no reward was claimed yet, not even that of level 0";
  const int coins = Coins();
  Collect();
  EXPECT_EQ(Coins(), coins) << "looking at a reward doesn't claim it";
  hands_->Tap("TapAnywhere");
  hands_->Tap("TapAnywhere");
  EXPECT_EQ(Coins(), coins + 1500);
  EXPECT_EQ(GetUnlockPartState(kSandals), UnlockPartState::Own) << "they were for sale before";

  Begin();  // killed while the coins are flying
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_EQ(Coins(), coins + 1500);
  EXPECT_TRUE(CheckCharmRewardIsHaveGot(kMila, 3));
}

TEST_F(CharmTest, RewardStaysOnTheScreenForThreeSeconds) {
  Collect();
  hands_->Tap("TapAnywhere");
  hands_->Wait(2.8);
  EXPECT_TRUE(Sees("SkinImage", 0));
  hands_->Wait(0.3);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::CharmRewardDialog));
}

TEST_F(CharmTest, TipsMayCloseByThemselves) {
  for (const bool autoClose : {true, false}) {
    UIExtension::OpenUIForm(UIFormType::CharmTipsDialog,
                            std::make_shared<CharmTipsDialog::Data>(CharmTipsDialog::Data{autoClose}));
    hands_->Wait(2.9);
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::CharmTipsDialog));
    hands_->Wait(1);
    EXPECT_EQ(UIExtension::HasUIForm(UIFormType::CharmTipsDialog), !autoClose);
  }
}

// The table may get new levels after the records were saved.
TEST_F(CharmTest, LevelsThatAreNewCanBeClaimedOnce) {
  constexpr int kLevel = 3;
  std::erase_if(GetCharmDatas(kMila)->charmItemStates, [](const auto& state) { return state.level == kLevel; });
  EXPECT_FALSE(CheckCharmRewardIsHaveGot(kMila, kLevel));
  RecordCharmReward(kMila, kLevel);
  EXPECT_TRUE(CheckCharmRewardIsHaveGot(kMila, kLevel));
  EXPECT_EQ(GetCharmDatas(kMila)->charmItemStates.size(), GetCharmDatas(0)->charmItemStates.size());
}

}  // namespace
}  // namespace game
