#include "board/NewItem.h"
#include "engine/scene/World.h"
#include "engine/store/Preferences.h"
#include "game/core/Moments.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/scenes/WayToCounter.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/story/branch/BranchTerms.h"
#include "game/story/branch/choice/BranchStoryDramaDialog.h"
#include "game/story/branch/letters/BranchStoryDialog.h"
#include "game/story/branch/letters/BranchStoryOrderItem.h"
#include "game/story/branch/state/BranchStoryProxy.h"
#include "game/story/catalog/news/NewStoryUnlockDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "launch/Road.h"
#include "player/Belongings.h"

namespace game {
namespace {

// The Lamplighter's Letters begin at level 8 with a prologue. The first letter asks for one BRB2_06 and pays 5 gems and
// 1000 coins.
class BranchStoryTest : public RoadTest {
 protected:
  static constexpr int kPrologue = 31000, kFirst = 31001, kSecond = 31002;

  void Begin() {
    RoadTest::Begin();
    SilenceNews("BranchStoryEntry::CheckStart");
  }
  void ArriveAt(int level) {
    ComeHomeAt(level);
    LookAround();
  }
  void ComeHomeAt(int level) {
    Begin();
    GoHome();
    User().Model().MergeLevel = level;
    User().SetScore();  // prevents the request for a rating
  }
  // Lets all other pop-ups come first.
  void LookAround() {
    for (int others = 0; others < 10; ++others) {
      Moments::Instance().Run(Moment::HomeIdle);
      hands_->Wait(2);
      if (UIExtension::HasUIForm(UIFormType::BranchStoryStartDialog)) return;
      hands_->Back();
      hands_->Wait(1);
    }
    FAIL() << "no invitation comes";
  }
  // Taps a button after closing any pop-ups in front of it.
  void TapBehindOthers(const char* button) {
    for (int others = 0; others < 5 && !CanReach(button); ++others) {
      hands_->Back();
      hands_->Wait(1);
    }
    hands_->Tap(button);
  }
  // Starts again as if the machine had stopped. Only what was saved by then is left.
  void KillAndComeHome() {
    Begin();
    ASSERT_TRUE(Sees("ThreeMatchBtn"));
    WaitForCurtain();
  }

  static void Put(const std::string& configId) {
    MainBoard::Instance().Place(New(configId));
    MainBoard::Instance().Changed();
  }
  static const DRMBranchStory& Next() { return *BranchStoryManager::GetActiveChapter(BranchStories().SelectBatchID()); }
  static bool IsRead(int chapter) { return BranchStories().HadReciveReward(chapter); }

  void Enter(const std::string& button) {
    hands_->Tap(button);
    ASSERT_TRUE(Reaches<ProcedureBranchStoryScene>());
    WaitForCurtain();
  }
  // Reads the story to its end, goes home, and closes everything that it has brought.
  void Read() {
    ASSERT_TRUE(SkipToHome());
    WaitForCurtain();
    for (const char* thanks : {"BranchStoryGotPictureDialog/Panel/closeBtn", "RewardBtn"}) {
      if (!StepUntil([&] { return CanReach(thanks); }, 3)) continue;
      hands_->Wait(0.5);
      hands_->Tap(thanks);
    }
    hands_->Wait(2);
  }
  void ReadPrologue() {
    Enter("checkBtn");
    Read();
  }
};

TEST_F(BranchStoryTest, FirstInvitationAppearsOnReturningHome) {
  ComeHomeAt(7);
  EXPECT_TRUE(engine::FindVisible("BranchStoryBtn").empty());
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Sees("ExitBtn"));
  WaitForCurtain();
  hands_->Tap("ExitBtn");
  ASSERT_TRUE(StepUntil([this] { return CanReach("BranchStoryStartDialog/Panel/closeBtn"); }));
  hands_->Tap("BranchStoryStartDialog/Panel/closeBtn");
  hands_->Wait(1);
  EXPECT_TRUE(CanReach("BranchStoryBtn"));
}

TEST_F(BranchStoryTest, EarlyInvitationWaitsOnTheHomePage) {
  ArriveAt(7);
  hands_->Tap("closeBtn");
  hands_->Wait(1);
  hands_->Tap("BranchStoryBtn");
  hands_->Wait(2);
  EXPECT_FALSE(CanReach("checkBtn")) << "not before level 8";
  hands_->Tap("closeBtn");
  hands_->Wait(1);
  User().Model().MergeLevel = 8;
  hands_->Tap("BranchStoryBtn");
  hands_->Wait(1);
  EXPECT_TRUE(CanReach("checkBtn"));
}

TEST_F(BranchStoryTest, LeavingBeforeTheInvitationKeepsItsButton) {
  ComeHomeAt(7);
  UIExtension::OpenUIForm<NewStoryUnlockDialog>({}, true);
  hands_->Wait(1);
  Moments::Instance().Run(Moment::HomeIdle);
  game::GoToCounter();
  ASSERT_TRUE(Sees("ExitBtn"));
  WaitForCurtain();
  hands_->Tap("ExitBtn");
  ASSERT_TRUE(Sees("ThreeMatchBtn"));
  WaitForCurtain();
  EXPECT_TRUE(CanReach("BranchStoryBtn"));
}

TEST_F(BranchStoryTest, EveryStoryCanBeReadToTheEnd) {
  ArriveAt(22);
  ReadPrologue();
  for (const int story : {1, 2, 3}) {
    SCOPED_TRACE(story);
    if (story > 1) {
      hands_->Tap("DramaListBtn");
      hands_->Wait(1);
      if (CanReach("helperBox/closeBtn")) hands_->Tap("helperBox/closeBtn");
      BranchStoryManager::Follow(story);
      hands_->Back();
      hands_->Wait(1);
    }
    for (const DRMBranchStory* letter : BranchTerms::GetLetters(story)) {
      SCOPED_TRACE(letter->ChapterTitle);
      ASSERT_EQ(&Next(), letter);
      for (const std::string& need : BranchTerms::NeedsOf(*letter)) Put(need);
      const int coins = Coins();
      Enter("PlayBtn");
      Read();
      EXPECT_TRUE(IsRead(letter->Id));
      EXPECT_EQ(BranchStories().IsPictureNew(letter->Memory), letter->Memory > 0);
      EXPECT_EQ(Coins() > coins, letter->Memory > 0) << "only the first letter brings a box";
      for (const std::string& need : BranchTerms::NeedsOf(*letter)) {
        EXPECT_EQ(ItemRules::FindMergeItemNumInItems(need), 0) << need;
      }
    }
    EXPECT_EQ(BranchStories().GetBatchState(story), BatchState::Finished);
  }
  EXPECT_EQ(BranchStories().Model().ImageStatus.Count(), 12);
  EXPECT_THAT(ProxyManager::Instance().Unsaved(), testing::IsEmpty());
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(BranchStoryTest, CrashLosesNoItemsOrRewards) {
  ArriveAt(8);
  Enter("checkBtn");
  KillAndComeHome();
  ASSERT_TRUE(IsRead(kPrologue)) << "the story has begun";
  EXPECT_EQ(ItemRules::SearchAllMergeItems(MergeItemType::BranchStoryBoxB, {}, true).size(), 1u);

  Put("BRB2_06");
  TapBehindOthers("BranchStoryBtn");
  hands_->Wait(1);
  Enter("PlayBtn");
  KillAndComeHome();
  EXPECT_EQ(ItemRules::FindMergeItemNumInItems("BRB2_06"), 1) << "the letter wasn't read to its end";
  EXPECT_FALSE(IsRead(kFirst));

  const int coins = Coins(), gems = Gems();
  TapBehindOthers("BranchStoryBtn");
  hands_->Wait(1);
  Enter("PlayBtn");
  ASSERT_TRUE(StepUntil([this] {
    if (CanReach("skipButton")) hands_->Tap("skipButton");
    if (CanReach("YesBtn")) hands_->Tap("YesBtn");
    hands_->Wait(0.5);
    return IsRead(kFirst);
  }));
  KillAndComeHome();
  EXPECT_EQ(ItemRules::FindMergeItemNumInItems("BRB2_06"), 0);
  EXPECT_EQ(Coins(), coins + 1000);
  EXPECT_EQ(Gems(), gems + 5);
  EXPECT_TRUE(BranchStories().IsPictureNew(1));
}

TEST_F(BranchStoryTest, QuickExitStillShowsLetterRewards) {
  ArriveAt(8);
  ReadPrologue();
  Put("BRB2_06");
  Enter("PlayBtn");
  ASSERT_TRUE(SkipToHome());
  ASSERT_TRUE(Sees("BranchStoryGotPictureDialog"));
  hands_->Wait(1);
  for (int taps = 0; taps < 2; ++taps) {
    hands_->Back();
    hands_->Wait(0.5);
  }
  EXPECT_TRUE(Sees("RewardBtn"));
}

TEST_F(BranchStoryTest, OpenLettersShowNewItemsAtOnce) {
  ArriveAt(8);
  ReadPrologue();
  hands_->Tap("PlayBtn");
  ASSERT_TRUE(Sees("taskItems"));
  EXPECT_TRUE(engine::FindVisible("completeImg").empty());
  Put("BRB2_06");
  hands_->Wait(0.5);
  EXPECT_TRUE(engine::FindVisible("taskItems").empty()) << "nothing is missing any more";
  EXPECT_FALSE(engine::FindVisible("completeImg").empty());
}

TEST_F(BranchStoryTest, LettersAreServedLikeOrders) {
  ArriveAt(9);
  ReadPrologue();
  hands_->Tap("PlayBtn");
  hands_->Wait(1);
  hands_->Tap("GoBtn");
  ASSERT_TRUE(Sees("BranchStoryOrderItem"));
  WaitForCurtain();
  const auto card = [] { return engine::World::Instance().FindByClass<BranchStoryOrderItem>(); };
  EXPECT_THAT(card()->Needs(), testing::ElementsAre("BRB2_06"));
  EXPECT_FALSE(card()->ReadyButton());
  MergeStorageManager::Instance().TryPutIntoStorage(New("BRB2_06"));
  MainBoard::Instance().Changed();
  hands_->Wait(1);
  ASSERT_TRUE(card()->ReadyButton());
  hands_->Tap("BranchStoryOrderItem/ScaleRectT/ItemWidget/DoneBtnObj/BtnDoneRectT");
  hands_->Wait(1);
  hands_->Tap("SubmitBtn");
  hands_->Wait(1);
  Enter("PlayBtn");
  EXPECT_TRUE(BranchStoryManager::IsInBranchStoryScene());
  Read();
  EXPECT_TRUE(BranchStoryManager::IsFromBranchStoryScene());
  EXPECT_TRUE(IsRead(kFirst));
  EXPECT_TRUE(MergeStorageManager::Instance().GetAllCommonStorage().empty());
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

TEST_F(BranchStoryTest, SwitchingStoriesAtTheCounterHidesTheLetter) {
  ArriveAt(22);
  ReadPrologue();
  hands_->Tap("PlayBtn");
  hands_->Wait(1);
  hands_->Tap("GoBtn");
  ASSERT_TRUE(Sees("BranchStoryOrderItem"));
  WaitForCurtain();
  TapBehindOthers("BranchStoryOrderItem/SwitchBtn");
  for (const char* step : {"helperBox/closeBtn", "switchBtn[1]", "GoBtn"}) {
    hands_->Wait(1.5);
    hands_->Tap(step);
  }
  hands_->Wait(1.5);
  EXPECT_TRUE(engine::FindVisible("BranchStoryOrderItem").empty()) << "the first letter of a story asks for nothing";
  TapBehindOthers("ExitBtn");
  ASSERT_TRUE(StepUntil([this] { return CanReach("checkBtn"); })) << "the new story is offered at home";
  WaitForCurtain();
  hands_->Tap("checkBtn");
  hands_->Wait(2);
  EXPECT_TRUE(UIExtension::HasUIForm<BranchStoryDramaDialog>()) << "it opens with all stories";
  hands_->Back();
  hands_->Wait(1);
  Enter("PlayBtn");
}

TEST_F(BranchStoryTest, SwitchingStoriesOffersAPrologueThatWasNotRead) {
  ComeHomeAt(22);
  BranchStoryManager::CheckStart();
  BranchStoryManager::Follow(2);
  BranchStoryManager::Follow(1);
  BranchStoryDialog::Open();
  hands_->Wait(1);
  hands_->Back();
  hands_->Wait(2);
  ReadPrologue();
  EXPECT_TRUE(IsRead(kPrologue));
  EXPECT_TRUE(CanReach("PlayBtn")) << "the first letter";
}

TEST_F(BranchStoryTest, LettersStayWhileNoStoryIsFollowed) {
  Begin();
  engine::Preferences::Instance().SetInt("div_pageswitch_1103", 1);
  GoHome();
  BranchStories().Model().LastBatchID = 1;
  BranchStoryDialog::Open({.source = BranchStoryDialog::Unfollowed});
  hands_->Wait(1);
  auto* letters = UIExtension::GetUIForm<BranchStoryDialog>();
  ASSERT_TRUE(letters);
  letters->OnClickDramaListBtn();
  hands_->Wait(1);
  UIExtension::CloseUIForm<BranchStoryDramaDialog>();
  hands_->Wait(1);
  EXPECT_FALSE(engine::FindVisible("CoverImage").empty());
  letters->StoryReturnSendMsgToPageSwitch();
  EXPECT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::StoryDirSystemUI); }));
}

TEST_F(BranchStoryTest, RereadingChangesNoProgressOrBalance) {
  ArriveAt(9);
  ReadPrologue();
  Put("BRB2_06");
  Enter("PlayBtn");
  Read();
  const auto kept = [] { return engine::ToJson(BranchStories().Model()) + engine::ToJson(User().Model()); };
  const std::string before = kept();
  Put("BRB2_06");
  hands_->Drag("187,300", "187,500");
  hands_->Wait(1);
  Enter("ReadAgainBtn");
  Read();
  EXPECT_TRUE(engine::FindVisible("ReadAgainBtn").empty()) << "the list moves on to the next letter";
  EXPECT_EQ(kept(), before);
  EXPECT_EQ(ItemRules::FindMergeItemNumInItems("BRB2_06"), 1);
}

}  // namespace
}  // namespace game
