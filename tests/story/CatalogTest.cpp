#include "engine/store/Preferences.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/scenes/SceneProcedures.h"
#include "game/settings/email/EmailGatherDialog.h"
#include "game/settings/email/EmailManager.h"
#include "game/story/catalog/ChapterCatalog.h"
#include "game/tasks/DressUpManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

using testing::ElementsAre;

// The chapter ids of a story line need not be in ascending order.
class CatalogOrderTest : public PlayerTest {
 protected:
  CatalogOrderTest() : PlayerTest(LoadChapters) {}

  static void LoadChapters() {
    LoadTable<DRStoryLine>({{1, "31-32-23-34", "main", 3}});
    std::vector<DRStoryTaskDB> stories;
    for (const int id : {31, 32, 23, 34, 35}) stories.push_back({.Id = id, .LineID = 1, .LineSequence = id % 10});
    LoadTable(stories);
    LoadTable<DRCharacterDirSys>({{.Id = 34, .CharacterType = 2, .CharacterSort = 1},
                                  {.Id = 35, .CharacterType = 3, .CharacterSort = 1},
                                  {.Id = 31, .CharacterType = 1, .CharacterSort = 2},
                                  {.Id = 32, .CharacterType = 1, .CharacterSort = 2},
                                  {.Id = 23, .CharacterType = 2, .CharacterSort = 1}});
  }
  static std::vector<int> Ids(const CharacDirSysHelper::Chapters& chapters) {
    std::vector<int> ids;
    for (const DRCharacterDirSys* chapter : chapters) ids.push_back(chapter->Id);
    return ids;
  }
};

TEST_F(CatalogOrderTest, ListsChaptersInPlayingOrder) {
  using namespace CharacDirSysHelper;
  StoryLineManager::Instance();
  EXPECT_THAT(Ids(GetAllDirModel()), ElementsAre(31, 32, 23, 34));
  EXPECT_THAT(Ids(GetAllDirModel(false)), ElementsAre(34, 23, 32, 31));
  EXPECT_THAT(GetAllCharacterChapterIds(2), ElementsAre(23, 34));
  EXPECT_THAT(GetAllCharacterChapterIds(2, false), ElementsAre(34, 23));
  EXPECT_THAT(characterTypeList(), ElementsAre(2, 1));
  EXPECT_EQ(GetDefaultSelectedCharacter(32), 1);
  EXPECT_EQ(GetDefaultSelectedCharacter(23), 2);
  EXPECT_EQ(GetCurrentChapterIndex(23), 2);
  EXPECT_EQ(GetCurrentChapterIndex(35), 0) << "outside the line";
  EXPECT_EQ(GetChapterNumber(34), 3);
  EXPECT_EQ(GetDefaultChapter(32)->Id, 32);
  EXPECT_EQ(FindRecentChapter(GetAllCharacDirModel(1), 23)->Id, 32);
  EXPECT_EQ(FindRecentChapter(GetAllCharacDirModel(2), 32)->Id, 23)
      << "the player has reached none of them, so the first one";
  EXPECT_TRUE(CurrentCharacterHasUnlock(1));
  EXPECT_FALSE(CurrentCharacterHasUnlock(2));
  EXPECT_FALSE(IsCurrentChapterNeedAutoShow(31));
  EXPECT_TRUE(IsCurrentChapterNeedAutoShow(23));
  EXPECT_FALSE(IsCurrentChapterNeedAutoShow(35)) << "the chapter belongs to no story line";
}

class CatalogTest : public RoadTest {
 protected:
  // Finishes all tasks before this chapter.
  void Reach(int chapter) {
    WardrobeHints().SetIsFirstShowWardrobeTrail(false);
    while (User().Model().ChapterID != chapter) StoryLineManager::Instance().SwitchNextPart();
    DressUpManager::Instance().SwitchChapterOrTaskGroup(true, false);
    ProcedureBase::SwitchScene(SceneKey::DressUp);
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    hands_->Wait(1);
  }
  // Reads the chapter's story, which leads to the shelf of chapters.
  void ReadStory() {
    ProcedureBase::SwitchScene(SceneKey::Story);
    ASSERT_TRUE(Reaches<ProcedureStory>());
    ASSERT_TRUE(SkipToHome());
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::StoryCharacterDirSystemUI); }));
  }
  static ChapterShelf& Shelf(int formId) {
    return *UIExtension::GetUIForm(formId)->Object().GetComponentInChildren<ChapterShelf>();
  }
};

TEST_F(CatalogTest, ShowsTheNewChapterUnlocking) {
  Begin();
  GoHome();
  Reach(30002);
  ASSERT_NO_FATAL_FAILURE(ReadStory());
  ChapterShelf& shelf = Shelf(UIFormType::StoryCharacterDirSystemUI);
  const DirSystemCell& next = shelf.At<DirSystemCell>(0);
  EXPECT_EQ(shelf.Count(), 1) << "only the chapters of the character whose story begins";
  EXPECT_TRUE(next.IsLockedState());
  ASSERT_TRUE(StepUntil([&] { return !next.IsLockedState(); }));
  ASSERT_TRUE(StepUntil([&] { return CanReach("PlayBtn"); }));
  hands_->Tap("CharacterCell[0]");
  hands_->Wait(0.5);
  EXPECT_EQ(shelf.Count(), 3);
  EXPECT_EQ(shelf.At<DirSystemCell>(0).GetStage(), ChapterCell::Stage::Done);
  EXPECT_TRUE(shelf.At<DirSystemCell>(1).IsLockedState());
  hands_->Tap("CharacterCell[1]");
  hands_->Wait(0.5);
  hands_->Tap("PlayBtn");
  hands_->Wait(1);
  EXPECT_TRUE(CanReach("ThreeMatchBtn"));
}

TEST_F(CatalogTest, ShowsToBeContinuedAfterTheFinale) {
  Begin();
  GoHome();
  Reach(240001);
  ASSERT_NO_FATAL_FAILURE(ReadStory());
  ChapterShelf& shelf = Shelf(UIFormType::StoryCharacterDirSystemUI);
  const DirSystemCell &before = shelf.At<DirSystemCell>(1), &finale = shelf.At<DirSystemCell>(2);
  EXPECT_EQ(before.GetStage(), ChapterCell::Stage::Open) << "the list moves on from the character's last chapter";
  ASSERT_TRUE(StepUntil([&] { return finale.GetStage() == ChapterCell::Stage::Open; }));
  EXPECT_EQ(before.GetStage(), ChapterCell::Stage::Done);
  ASSERT_TRUE(StepUntil([&] { return CanReach("CloseBtn"); }));
  hands_->Wait(1);
  for (const char* part : {"PlayBtn", "DoingArea"}) EXPECT_TRUE(engine::FindVisible(part).empty()) << part;
  hands_->Tap("CloseBtn");
  ASSERT_TRUE(StepUntil([&] { return CanReach("TaskBtn"); }));
  hands_->Tap("TaskBtn");
  hands_->Wait(1);
  ASSERT_TRUE(UIExtension::HasUIForm(UIFormType::TaskDialog));
  hands_->Tap("ConfirmBtn[0]");
  hands_->Wait(1);
  EXPECT_TRUE(UIExtension::HasUIForm<EmailGatherDialog>()) << "news can be sent to an address";
  EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::TaskDialog));
  hands_->Back();
  hands_->Wait(1);
  EmailManager::Submited();
  hands_->Tap("TaskBtn");
  hands_->Wait(1);
  hands_->Tap("ConfirmBtn[0]");
  hands_->Wait(1);
  EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::ToBeContinueDialog));
  EXPECT_FALSE(CanReach("ToBeContinueDialog/ConfirmBtn"));
}

TEST_F(CatalogTest, ShelfSnapsToAChapter) {
  Begin();
  GoHome();
  ChapterCatalog::OpenDirSystemDialog(UIFormType::StoryDirSystemUI, ChapterCatalog::AtHome);
  hands_->Wait(0.5);
  ChapterShelf& shelf = Shelf(UIFormType::StoryDirSystemUI);
  const auto height = [&] { return shelf.Object().Get<engine::ScrollView>()->Position().y; };
  EXPECT_EQ(height(), 0);
  hands_->Drag("187,600", "187,510");
  hands_->Wait(0.5);
  EXPECT_NEAR(height(), shelf.Pitch, 0.5) << "snaps on in the direction of the drag";
  shelf.MoveTo(shelf.Count() - 1);
  hands_->Wait(0.5);
  const float end = shelf.Pitch * static_cast<float>(shelf.Count() - 2);
  EXPECT_NEAR(height(), end, 0.5) << "the last chapter lies below the one before it";
  hands_->Drag("187,700", "187,200");
  hands_->Wait(0.5);
  EXPECT_NEAR(height(), end, 0.5) << "even after a drag past the end";
  hands_->Tap("CloseBtn");
  hands_->Wait(0.5);
  EXPECT_TRUE(CanReach("ThreeMatchBtn"));
}

TEST_F(CatalogTest, EveryExitLeadsToTheHomePage) {
  Begin();
  engine::Preferences::Instance().SetInt("div_pageswitch_1103", 1);
  GoHome();
  Reach(30003);
  for (const char* wayOut : {"CloseBtn", "PlayBtn", "HomePageBtn"}) {
    hands_->Tap("StoryPageBtn");
    hands_->Wait(0.5);
    ASSERT_TRUE(CanReach(wayOut));
    hands_->Tap(wayOut);
    hands_->Wait(0.5);
    EXPECT_TRUE(CanReach("ThreeMatchBtn")) << wayOut;
  }
}

TEST_F(CatalogTest, PageShowsTheStepToANewChapterButNotToTheLast) {
  Begin();
  engine::Preferences::Instance().SetInt("div_pageswitch_1103", 1);
  GoHome();
  for (const int chapter : {30003, 240001}) {
    Reach(chapter);
    const bool isLast = chapter == 240001;
    const int row = isLast ? 6 : 2;
    const auto data = ChapterCatalog::Data{.source = ChapterCatalog::OnPageBarAfterStory, .ReturnFromStory = true};
    UIExtension::OpenUIForm(UIFormType::StoryDirSystemUI, std::make_shared<ChapterCatalog::Data>(data), true);
    hands_->Wait(0.5);
    const DirSystemCell& next = Shelf(UIFormType::StoryDirSystemUI).At<DirSystemCell>(row);
    EXPECT_TRUE(next.IsLockedState());
    ASSERT_TRUE(StepUntil([&] { return CanReach("CloseBtn"); }));
    EXPECT_EQ(next.IsLockedState(), isLast);
    hands_->Tap("CloseBtn");
    hands_->Wait(0.5);
    EXPECT_TRUE(CanReach("ThreeMatchBtn")) << "the bar knows which page was open";
  }
}

}  // namespace
}  // namespace game
