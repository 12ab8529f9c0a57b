#include "framework/outside/script/Script.h"
#include "game/core/Moments.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/scenes/SceneProcedures.h"
#include "game/shop/grants/IAPManager.h"
#include "game/ui/AtCounter.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

constexpr int kMila = 23;

class WaysHomeTest : public RoadTest {
 public:
  void FromStart() {
    Begin();
    Moments::Instance().Register("BranchStoryEntry::CheckStart", [] { ++looksAround_; });
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
  }
  void FromCounter() {
    Enter(SceneKey::MergeGame);
    AtCounter::Instance().GoHome();
  }
  void FromCounterToTasks() {
    Enter(SceneKey::MergeGame);
    AtCounter::Instance().GoToTasks();
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::TaskDialog); }));
    WaitForCurtain();
  }
  void FromLevel() {
    Enter(SceneKey::CandyGame);
    ThreeMatchUtils::BackToMain(false);
  }
  // Ends at once, because no letter was opened.
  void FromSideStory() { Enter(SceneKey::BranchStory); }
  void FromStory() {
    Enter(SceneKey::Story);
    ASSERT_TRUE(SkipToHome());
  }
  void FromStoryAfterStart() {
    Enter(SceneKey::Story);
    Begin();
    ASSERT_TRUE(SkipToHome());
  }
  // In the wardrobe, the dressed character takes the place of the one on the home page.
  void FromWardrobe() {
    hands_->Tap("WardrobeBtn");
    ASSERT_TRUE(StepUntil([&] { return CanReach("Mila"); }));
    hands_->Tap("Mila");
    for (const char* page : {"EnterClothes", "m_Btn_CharmTotal"}) {
      ASSERT_TRUE(StepUntil([&] { return CanReach(page); }));
      hands_->Wait(0.5);
      hands_->Tap("CloseBtn");
    }
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
  }

 protected:
  void SetUp() override {
    Begin();
    GoHome();
    WardrobeManager::UnlockCharacters(kMila);
  }

  static inline int looksAround_ = 0;

 private:
  void Enter(const char* scene) {
    ProcedureBase::SwitchScene(scene);
    ASSERT_TRUE(StepUntil([] { return !IsAtHome(); }));
    WaitForCurtain();
  }
};

TEST_F(WaysHomeTest, PopUpsDependOnWhereThePlayerComesFrom) {
  const struct {
    const char* from;
    void (WaysHomeTest::*go)();
    int looksAround;
    bool hearsOfWardrobe;
  } ways[] = {
      {"the start", &WaysHomeTest::FromStart, 1, true},
      {"the counter", &WaysHomeTest::FromCounter, 1, true},
      {"the wardrobe", &WaysHomeTest::FromWardrobe, 0, true},
      {"a level", &WaysHomeTest::FromLevel, 0, false},
      {"a side story", &WaysHomeTest::FromSideStory, 0, false},
      {"a story", &WaysHomeTest::FromStory, 1, true},
      {"the counter, for a task", &WaysHomeTest::FromCounterToTasks, 0, false},
  };
  for (const auto& [from, go, looksAround, hearsOfWardrobe] : ways) {
    SCOPED_TRACE(from);
    WardrobeHints().TestClearCharaUnlockData();
    WardrobeHints().SetIsFirstShowWardrobeTrail(true);
    looksAround_ = 0;
    (this->*go)();
    ASSERT_TRUE(StepUntil(IsAtHome));
    WaitForCurtain();
    EXPECT_EQ(looksAround_, looksAround);
    EXPECT_EQ(UIExtension::HasUIForm(UIFormType::WardrobeTrailer), hearsOfWardrobe);
    UIExtension::CloseUIForm(UIFormType::WardrobeTrailer);
    hands_->Wait(0.5);
  }
}

TEST_F(WaysHomeTest, NewLevelsAreOfferedWhereverThePlayerComesFrom) {
  WardrobeHints().SetIsFirstShowWardrobeTrail(false);
  const auto isOffered = [] { return UIExtension::HasUIForm(UIFormType::LevelUpRewardDialog); };
  for (const auto go : {&WaysHomeTest::FromStart, &WaysHomeTest::FromCounter, &WaysHomeTest::FromCounterToTasks,
                        &WaysHomeTest::FromLevel, &WaysHomeTest::FromSideStory, &WaysHomeTest::FromStory,
                        &WaysHomeTest::FromStoryAfterStart, &WaysHomeTest::FromWardrobe}) {
    User().Model().LevelsWithReward = {2};
    User().Save();
    (this->*go)();
    ASSERT_TRUE(StepUntil(IsAtHome));
    WaitForCurtain();
    if (!isOffered()) hands_->Back();  // from the tasks or the shelf of chapters, which come first
    EXPECT_TRUE(StepUntil(isOffered, 2));
    hands_->Wait(0.5);
    hands_->Tap("LevelUpRewardDialog/Panel/CloseBtn");
    hands_->Wait(1);
  }
}

// The announcement keeps all other news from coming.
TEST_F(WaysHomeTest, PaidGoodsArriveEvenWhileTheWardrobeIsAnnounced) {
  framework::Script::Instance().Plan("Purchases.buy", {framework::Outcome::Kind::NoAnswer});
  IAPManager::Instance().BuyProductID("bright.wick.android.gem100", {});
  const int gems = Gems();
  FromStart();
  WaitForCurtain();
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::WardrobeTrailer));
  EXPECT_GT(Gems(), gems);
}

TEST_F(WaysHomeTest, WardrobeIsAnnouncedAgainIfThePlayerLeavesFirst) {
  FromCounterToTasks();
  FromCounter();
  ASSERT_TRUE(StepUntil(IsAtHome));
  WaitForCurtain();
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::WardrobeTrailer));
}

TEST_F(WaysHomeTest, RequestedTaskDialogOpensOnlyOnce) {
  FromCounterToTasks();
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::WardrobeTrailer)) << "other pop-ups have to wait";
  hands_->Back();
  hands_->Wait(1);
  ASSERT_TRUE(UIExtension::HasUIForm(UIFormType::WardrobeTrailer));
  UIExtension::CloseUIForm(UIFormType::WardrobeTrailer);
  hands_->Wait(1);
  FromWardrobe();
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::TaskDialog));
}

}  // namespace
}  // namespace game
