#include "game/analytics/install/CampaignHelper.h"
#include "game/data/rows/BoardRows.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/BranchTerms.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

// Three side stories that open at levels 8, 14 and 18. Only the first has a prologue, and its letters bring pictures.
class BranchStateTest : public PlayerTest {
 protected:
  BranchStateTest() : PlayerTest(LoadStories) {}

  static void LoadStories() {
    LoadTable<DRMBranchStoryBatch>({{.Id = 1, .ForecastLevel = 7, .UnlockLevel = 8},
                                    {.Id = 2, .ForecastLevel = 13, .UnlockLevel = 14},
                                    {.Id = 3, .ForecastLevel = 17, .UnlockLevel = 18}});
    std::vector<DRMBranchStory> chapters;
    for (const int batch : {1, 2, 3}) {
      for (int section = 0; section <= letters_; ++section) {
        chapters.push_back({.Id = 30990 + 10 * batch + section,
                            .Section = section,
                            .BatchId = batch,
                            .UnlockLevel = 8,
                            .StoryAssetsPath = section > 0 || batch == 1 ? "Story" : "",
                            .Memory = batch == 1 ? section : 0});
      }
    }
    LoadTable(chapters);
    LoadTable<DRMergeMemoryConfig>({{.Id = 1, .BatchId = 1}, {.Id = 2, .BatchId = 1}, {.Id = 3, .BatchId = 1}});
    ProxyManager::Instance().Register<BranchStoryProxy>();
  }
  static inline int letters_ = 3;  // in each story
  static std::string Check(int level) {
    User().Model().MergeLevel = level;
    const auto news = BranchStoryManager::CheckStart();
    return news ? std::to_string(news->batchId) + (news->mayBegin ? " begins" : " will begin") : "nothing";
  }
  // Continues with the data of an older version.
  void Continue(BranchStoryModel old) {
    BranchStories().Model() = std::move(old);
    BranchStories().Save();
    Restart();
  }
};

TEST_F(BranchStateTest, StoriesAreAnnouncedOnceAndOfferedUntilTheyBegin) {
  EXPECT_EQ(Check(6), "nothing");
  EXPECT_EQ(Check(7), "1 will begin");
  EXPECT_EQ(Check(7), "nothing");
  EXPECT_FALSE(BranchTerms::HasArrivedUnlockLevel());
  EXPECT_EQ(Check(BranchTerms::GetUnlockLevel()), "1 begins");
  EXPECT_TRUE(BranchTerms::HasArrivedUnlockLevel());
  EXPECT_EQ(Check(8), "1 begins");
  BranchStoryManager::Begin(1);
  EXPECT_EQ(Check(13), "nothing");
  for (int time = 0; time < 2; ++time) EXPECT_EQ(Check(14), "2 begins");
  EXPECT_EQ(BranchStories().SelectBatchID(), 1) << "the player decides";
  BranchStoryManager::Begin(2);
  EXPECT_EQ(Check(14), "nothing");
}

TEST_F(BranchStateTest, OffersTheStoryWithAPrologueFirst) {
  EXPECT_EQ(Check(18), "1 begins");
  EXPECT_EQ(BranchStories().GetBatchState(2), BatchState::Running);
  EXPECT_EQ(BranchStories().GetBatchState(3), BatchState::Running);
}

TEST_F(BranchStateTest, OnlyTheFirstStoryIsAnnouncedBeforeItsLevel) {
  BranchStories().SetBatchState(1, BatchState::Finished);
  EXPECT_EQ(Check(13), "nothing");
  EXPECT_EQ(Check(14), "2 begins");
}

TEST_F(BranchStateTest, SwitchingToANewStoryPassesOverItsPrologue) {
  Check(18);
  BranchStoryManager::Follow(2);
  EXPECT_EQ(BranchStories().Model().SelectChapterID, 31011);
  EXPECT_EQ(BranchStories().GetBatchState(2), BatchState::Announced);
  BranchStoryManager::Begin(2);
  BranchStoryManager::Follow(1);
  EXPECT_EQ(BranchStoryManager::GetActiveChapter(1)->Id, 31000) << "its prologue has a text";
  BranchStoryManager::Follow(2);
  EXPECT_EQ(BranchStories().GetBatchState(2), BatchState::Running);
}

TEST_F(BranchStateTest, FindsNeighboursOfAChapter) {
  struct Case {
    int batch, chapter, next, last;
  };
  for (const Case& one : {Case{1, 0, 31000, 31000}, Case{1, 31000, 31001, 31000}, Case{1, 31002, 31003, 31001},
                          Case{1, 31003, 31003, 31002}, Case{1, 31011, 31003, -1}, Case{9, 31000, -1, -1}}) {
    SCOPED_TRACE(one.chapter);
    EXPECT_EQ(BranchStoryManager::GetNextChapterId(one.batch, one.chapter), one.next);
    EXPECT_EQ(BranchStoryManager::GetLastChapterId(one.batch, one.chapter), one.last);
  }
}

TEST_F(BranchStateTest, FinishedStoryGoesOnAtAChapterNeverPlayed) {
  EXPECT_EQ(BranchStoryManager::FindLastChapters(1), 31000);
  EXPECT_EQ(BranchStoryManager::FindLastChapters(2), 31011) << "without its prologue";
  BranchStories().SetBatchState(2, BatchState::Finished);
  BranchStories().FinishBranchStory(31011);
  EXPECT_EQ(BranchStoryManager::FindLastChapters(2), 31012);
  EXPECT_EQ(BranchStories().Model().SelectChapterID, 31012);
  EXPECT_EQ(BranchStories().GetBatchState(2), BatchState::Running);
  for (const int played : {31012, 31013}) BranchStories().FinishBranchStory(played);
  BranchStories().SetBatchState(2, BatchState::Finished);
  EXPECT_EQ(BranchStoryManager::FindLastChapters(2), 31013);
  EXPECT_EQ(BranchStories().GetBatchState(2), BatchState::Finished);
}

TEST_F(BranchStateTest, ChaptersAreReadInTheirOrder) {
  Check(8);
  const auto mayRead = [](int id) { return BranchStoryManager::MayRead(*FindRow<DRMBranchStory>(id)); };
  EXPECT_TRUE(mayRead(31000));
  EXPECT_FALSE(mayRead(31001));
  EXPECT_TRUE(BranchStories().TryReciveReward(31000));
  EXPECT_FALSE(BranchStories().TryReciveReward(31000));
  EXPECT_TRUE(mayRead(31001));
  EXPECT_FALSE(mayRead(31002));
  EXPECT_FALSE(BranchStories().IsHavePictureNewGot());
  BranchStories().TryReciveReward(31001);
  EXPECT_TRUE(BranchStories().IsHavePictureNewGot(1));
  EXPECT_FALSE(BranchStories().IsHavePictureNewGot(2));
  BranchStories().AddPictureWatchCount(1, 1);
  EXPECT_FALSE(BranchStories().IsHavePictureNewGot());
  EXPECT_EQ(BranchStories().GetPictureWatchCount(1), 1);
  EXPECT_EQ(BranchStories().GetPictureWatchCount(2), -1);
  EXPECT_EQ(BranchStories().FindBatch(1)->FinishedChapterAmount, 1) << "the prologue isn't counted";
}

TEST_F(BranchStateTest, FinishedStoryGoesOnWithNewChapters) {
  for (const int read : {31000, 31001, 31002, 31003}) BranchStories().TryReciveReward(read);
  BranchStories().SetChapterId(31003);
  BranchStories().SetBatchState(1, BatchState::Finished);
  BranchStoryManager::Init();
  EXPECT_EQ(BranchStories().GetBatchState(1), BatchState::Finished);
  letters_ = 4;
  Restart();
  letters_ = 3;
  BranchStoryManager::Init();
  EXPECT_EQ(BranchStories().GetBatchState(1), BatchState::Running);
  EXPECT_EQ(BranchStoryManager::GetActiveChapter(1)->Id, 31004);
}

TEST_F(BranchStateTest, ContinuesSavesFromTheSingleStoryVersion) {
  EXPECT_FALSE(BranchStories().InVersion(1));
  BranchStoryModel begun{.BatchID = 1, .ChapterID = 31001};
  Continue(begun);
  EXPECT_EQ(BranchStories().SelectBatchID(), 1);
  EXPECT_EQ(BranchStoryManager::GetActiveChapter(1)->Id, 31001) << "the player had read the prologue";

  BranchStoryModel inTheMiddle{.LastBatchID = 1, .ChapterIDCompleted = 31002};
  for (const int read : {31000, 31001, 31002}) inTheMiddle.BranchStoryRewardState[read] = true;
  Continue(inTheMiddle);
  EXPECT_TRUE(BranchStories().InVersion(1));
  EXPECT_EQ(BranchStoryManager::GetActiveChapter(1)->Id, 31003);
  EXPECT_EQ(BranchStories().FindBatch(1)->FinishedChapterAmount, 2);
  EXPECT_TRUE(BranchStories().IsPictureNew(1) && BranchStories().IsPictureNew(2));
  EXPECT_FALSE(BranchStories().IsPictureGot(3));
}

TEST_F(BranchStateTest, BuyerGroupHasItsOwnNeedsAndRewards) {
  const DRMBranchStory chapter{.UnlockLevel = 9,
                               .NeedItemString = "A2_03,2;B1_02,1",
                               .NeedItemStringCPP = "A2_04,5",
                               .Reward = "2,10",
                               .RewardCPP = "3,10"};
  EXPECT_THAT(BranchTerms::NeedsOf(chapter), testing::ElementsAre("A2_03", "A2_03", "B1_02"));
  EXPECT_EQ(BranchTerms::GetReward(chapter), "2,10");
  CampaignHelper::Instance().OverWriteCampaign(CampaignHelper::ECampaign::CPP, true);
  EXPECT_EQ(BranchTerms::NeedsOf(chapter).size(), 5u);
  EXPECT_EQ(BranchTerms::GetReward(chapter), "3,10");
}

}  // namespace
}  // namespace game
