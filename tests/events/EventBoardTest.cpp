#include "board/NewItem.h"
#include "engine/anim/person/Skeleton.h"
#include "game/events/board/EventBoardDialog.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/screens/MergeUI.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

// At home while both Snow Day and the cats event are running.
class EventBoardTest : public RoadTest {
 protected:
  void SetUp() override {
    Begin();
    GoHome();
    for (BoardEvent* event : {static_cast<BoardEvent*>(&Snow()), static_cast<BoardEvent*>(&Cats())}) {
      event->SetStageState(ActivityStageType::Running, 1);
      event->SetStageState(ActivityStageType::RunningFirst, 2);
    }
    Snow().Model().curLevel = 0;
    Cats().Model().curLevel = 0;
  }

  static ActivitySkiProxy& Snow() { return *ProxyManager::Get<ActivitySkiProxy>(); }
  static CatFeedProxy& Cats() { return *ProxyManager::Get<CatFeedProxy>(); }
  static Board::Cell& At(BoardEvent& event, int x, int y) { return event.Model().items[x + 5 * y]; }
  static std::string IdAt(BoardEvent& event, int x, int y) {
    return ItemConfig::GetMergeItemStringId(*At(event, x, y).itemStatus);
  }
  static void Lay(BoardEvent& event, int x, int y, const std::string& configId) {
    At(event, x, y).itemStatus = New(configId);
  }
  void Open(const BoardEvent& event) {
    UIExtension::OpenUIForm(event.Kind().mainForm);
    hands_->Wait(1);
  }
};

TEST_F(EventBoardTest, ReachingALevelPaysItsPrizeOnce) {
  for (int x = 0; x < 4; ++x) Lay(Snow(), x, 0, "SKI_02");
  Open(Snow());
  EXPECT_EQ(engine::FindVisible("getMark").size(), 1u) << "the item with which the event begins";
  const int coins = Coins(), energy = Energy();
  hands_->Drag("Cell0_0", "Cell1_0");
  EXPECT_EQ(IdAt(Snow(), 1, 0), "SKI_03");
  EXPECT_EQ(Coins(), coins + 30 + 200) << "the item's own coins, and the level's";
  EXPECT_EQ(Energy(), energy + 6);
  EXPECT_EQ(Snow().CurLevel(), 3);
  hands_->Drag("Cell2_0", "Cell3_0");
  EXPECT_EQ(Coins(), coins + 30 + 200 + 30);
  hands_->Tap("CloseBtn");
  hands_->Wait(1.6);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::ActivitySkiMainDialog)) << "the coins have just landed";
  hands_->Wait(1);
  hands_->Tap("CloseBtn");
  hands_->Wait(0.5);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::ActivitySkiMainDialog));
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(EventBoardTest, StoredItemsFillOnlyFreeCells) {
  for (int i = 0; i < 25 - 3; ++i) Lay(Snow(), i % 5, i / 5, i % 2 == 0 ? "SKI_09" : "SKI_10");
  for (const char* id : {"SKI_01", "SKI_02", "SKI_03", "SKI_04", "SKI_05"}) Snow().AddNewItemToStoredList({id});
  Open(Snow());
  EXPECT_FALSE(Sees("goButton", 0));
  hands_->Tap("chessInPackRoot");
  hands_->Wait(1);
  EXPECT_EQ(Snow().Model().storedItems.size(), 2U);
  EXPECT_EQ(Snow().Model().storedItems.back().configId, "SKI_02") << "the newest item is taken first";
  hands_->Tap("chessInPackRoot");
  hands_->Wait(0.3);
  EXPECT_TRUE(Sees("TipText", 0)) << "says that the board is full";
  EXPECT_EQ(Snow().Model().storedItems.size(), 2U);
}

TEST_F(EventBoardTest, FinalPrizeWaitsToBeClaimed) {
  Snow().Model().curLevel = 11;
  Lay(Snow(), 0, 0, "SKI_11");
  Lay(Snow(), 1, 0, "SKI_11");
  Open(Snow());
  const int gems = Gems();
  hands_->Drag("Cell0_0", "Cell1_0");
  ASSERT_TRUE(Sees("ActivitySkiStartDialog")) << "congratulates the player on the last level";
  UIExtension::CloseUIForm(UIFormType::ActivitySkiStartDialog);
  hands_->Wait(1);
  EXPECT_EQ(Gems(), gems);
  hands_->Tap("RewardItem[5]");
  EXPECT_EQ(Gems(), gems + 20);
  EXPECT_TRUE(Snow().IsFinished());
}

TEST_F(EventBoardTest, SecondTapFeedsTheCat) {
  Lay(Cats(), 0, 0, "CAT_04");
  Lay(Cats(), 1, 0, "CAT_04");
  Open(Cats());
  const int coins = Coins(), energy = Energy();
  hands_->Tap("Cell0_0");
  EXPECT_EQ(Cats().CurLevel(), 0);
  hands_->Tap("Cell0_0");
  EXPECT_TRUE(At(Cats(), 0, 0).IsEmpty());
  EXPECT_EQ(Cats().CurLevel(), 1);
  EXPECT_EQ(Energy(), energy + 6) << "paid before the food reaches the cat";
  const MergeUI& screen = *engine::FindVisible("mergeUI")[0].object->Get<MergeUI>();
  EXPECT_TRUE(screen.IsFlying());
  hands_->Wait(1);
  EXPECT_FALSE(screen.IsFlying());
  hands_->Wait(2);
  hands_->Tap("RewardItem1");
  EXPECT_EQ(Coins(), coins + 200);
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(EventBoardTest, CatsGrowRoundAndMakeRoomForTheNext) {
  for (int x = 0; x < 2; ++x) Lay(Cats(), x, 0, "CAT_04");  // 50 points; the levels need 20 and 45
  Open(Cats());
  const engine::Skeleton& cat = *engine::FindVisible("catSkel/Figure")[0].object->Get<engine::Skeleton>();
  const struct {
    const char* food;
    std::vector<const char*> animations;
  } meals[] = {{"Cell0_0", {"state1_feedback", "state2_enter", "state2_idle"}},
               {"Cell1_0", {"state2_feedback", "state2_exit", "state1_enter", "state1_idle"}}};
  for (const auto& [food, animations] : meals) {
    for (int tap = 0; tap < 2; ++tap) hands_->Tap(food);
    for (const char* name : animations) EXPECT_TRUE(StepUntil([&] { return cat.AnimationName() == name; }, 4)) << name;
  }
  EXPECT_EQ(Cats().GetCurShowCat(), 2);
}

TEST_F(EventBoardTest, LastMealIsPaidBeforeThePageCloses) {
  Cats().Model().curLevel = CatFeedProxy::MAX_CAT_LEVEL - 1;
  Cats().Model().curExp = Cats().GetFeedNeedExp() - 1;
  Lay(Cats(), 0, 0, "CAT_01");
  Open(Cats());
  hands_->Tap("Cell0_0");
  hands_->Tap("Cell0_0");
  ASSERT_EQ(Cats().CurLevel(), CatFeedProxy::MAX_CAT_LEVEL);
  hands_->Tap("CloseBtn");
  ASSERT_TRUE(Sees("CatFeedStartDialog", 1)) << "congratulates the player as soon as the food has arrived";
  hands_->Wait(0.5);
  hands_->Tap("buttonGo");
  hands_->Wait(0.5);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::CatFeedMainUI)) << "the meal is not paid yet";
  hands_->Wait(2.5);
  hands_->Tap("CloseBtn");
  hands_->Wait(0.1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::CatFeedMainUI));
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(EventBoardTest, OverviewListsThePrizesOfEightLevels) {
  Snow().Model().curLevel = 3;
  Open(Snow());
  UIExtension::GetUIForm<EventBoardDialog>(UIFormType::ActivitySkiMainDialog)->ShowRewardDetailView();
  hands_->Wait(0.5);
  EXPECT_EQ(engine::FindVisible("Slot1").size(), 7u) << "the first level has no prize";
  EXPECT_EQ(engine::FindVisible("Got1").size() + engine::FindVisible("Got2").size(), 3u);
  hands_->Tap("okButton");
  EXPECT_TRUE(engine::FindVisible("rewardInfoItems").empty());
}

TEST_F(EventBoardTest, TestItemsAreALittleBelowThePlayersLevel) {
  using testing::AnyOf;
  ActivityBoard snow(Snow());
  Snow().Model().curLevel = 1;
  snow.GenerateTestItem();
  EXPECT_EQ(IdAt(Snow(), 0, 0), "SKI_01");
  Lay(Snow(), 1, 0, "SKI_01");
  Snow().Model().curLevel = 12;
  snow.GenerateTestItem();
  EXPECT_THAT(IdAt(Snow(), 0, 1), AnyOf("SKI_07", "SKI_08"));
  CatBoard(Cats()).GenerateTestItem();
  EXPECT_THAT(IdAt(Cats(), 0, 0), AnyOf("CAT_06", "CAT_07"));
}

// The event's dialog closes when the event ends.
TEST_F(EventBoardTest, EndingEventClosesItsBoardDuringADrag) {
  Lay(Snow(), 0, 0, "SKI_02");
  Open(Snow());
  hands_->Press("Cell0_0");
  hands_->Move("187,500");
  Snow().End();
  hands_->Wait(0.05);
  hands_->Move("187,450");
  hands_->Release();
  hands_->Wait(1);
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::ActivitySkiMainDialog));
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

}  // namespace
}  // namespace game
