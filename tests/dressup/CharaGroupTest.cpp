#include "dressup/DressTest.h"
#include "game/dressup/CharaGroupManager.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr int kMila = 23, kBram = 24, kAnsel = 28;

class CharaGroupTest : public DressTest {
 protected:
  CharaGroupTest() {
    Begin();
    GoHome();
  }
  static std::vector<int> Unlocked() { return ProxyManager::Get<WardrobeProxy>()->Model().unlockCharactersList; }
};

TEST_F(CharaGroupTest, FinishingAChapterUnlocksItsCharacter) {
  EXPECT_TRUE(CharaGroupManager::IsNewPlayer());
  CharaGroupManager::CheckHaveAnyCharaUnlockByChapterID();
  EXPECT_FALSE(CharaGroupManager::IsWardrobeUnlocked()) << "Mila's chapter isn't over";

  CharaGroupManager::CheckHaveAnyCharaUnlockWhenChapterFinish();
  EXPECT_EQ(Unlocked(), std::vector{kMila});
  Begin();
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  EXPECT_EQ(Unlocked(), std::vector{kMila}) << "even if the player left before the next chapter began";

  User().SetChapterID(30003);
  CharaGroupManager::CheckHaveAnyCharaUnlockByChapterID();
  EXPECT_EQ(Unlocked(), (std::vector{kMila, kAnsel})) << "Mila only once, and Bram's chapter isn't over";
  CharaGroupManager::CheckHaveAnyCharaUnlockWhenChapterFinish();
  EXPECT_EQ(Unlocked(), (std::vector{kMila, kAnsel, kBram}));
}

}  // namespace
}  // namespace game
