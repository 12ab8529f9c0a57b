#include "board/NewItem.h"
#include "dressup/DressTest.h"
#include "engine/sound/Sounds.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/data/FindRow.h"
#include "game/dressup/choice/UnchosenTask.h"
#include "game/dressup/special/SpecialTaskDialog.h"
#include "game/dressup/wardrobe/WardrobeOneProxy.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/tasks/rewards/LevelUpRewardDialog.h"

namespace game {
namespace {

class ChaptersTest : public DressTest {
 protected:
  void Begin() {
    DressTest::Begin();
    SilenceNews();
  }
  static const DressUpSectionModel* Next() { return DressUpManager::Instance().GetCurrentTaskModel(); }

  // Gives the player everything that the task costs.
  static void Afford(const DRTaskList& task) {
    User().AddCoin(task.UnlockCost, true, CoinTransferScene());
    if (task.OtherCost == "null") return;
    MergeStorageManager::Instance().TryPutIntoStorage(New(task.OtherCost));
  }

  // Pays the first task of the list.
  void Pay(const DRTaskList& task) {
    Afford(task);
    if (!UIExtension::HasUIForm(UIFormType::TaskDialog)) TaskDialog::Open("test");
    ASSERT_TRUE(StepUntil([this] { return CanReach("ConfirmBtn[0]"); }));
    hands_->Wait(0.5);
    hands_->Tap("ConfirmBtn[0]");
    EXPECT_EQ(User().Model().LastFinishTaskID, task.Id);
    EXPECT_EQ(MergeStorageManager::Instance().GetSpecialStorageCount(task.OtherCost), 0)
        << "the task has taken the tool";
  }

  // Returns how often the task's own sound was played since that moment.
  static auto TimesHeard(const DRTaskList& task, double since) {
    const auto& sounds = engine::Sounds::Instance().Latest();
    return std::count_if(sounds.begin(), sounds.end(), [&](const engine::Sounds::Played& sound) {
      return sound.at >= since && sound.name == std::to_string(task.TaskSound);
    });
  }

  // Pays the next task, chooses one of its looks, and listens to the comments on it.
  void Do(DressUpSectionModel task) {
    ASSERT_NO_FATAL_FAILURE(Pay(*task.task));
    constexpr int kFlowers = 407, kPouring = 505;
    if (const int id = task.task->Id; id == kFlowers || id == kPouring) {
      Begin();  // a player who left before the end is asked again
      ASSERT_TRUE(Sees("ThreeMatchBtn"));
      WaitForCurtain();
      TakeLevelReward();
      ASSERT_TRUE(Sees("CollectionCell"));
      task = DressUpManager::ModelOf(*FindRow<DRTaskList>(id));
    }
    const double start = engine::Clock::Instance().RealTime();
    ASSERT_TRUE(StepUntil([] { return !UIExtension::HasUIForm(UIFormType::TaskDialog); }));
    if (task.task->TaskType == TaskTypeFinishChapter) return;
    if (task.task->TaskType == TaskTypeNormal) {
      ASSERT_TRUE(StepUntil([this] { return CanReach("TaskSkinCell"); }));
      hands_->Wait(0.5);
      Choose(task.task->Id % 3);
      if (CanReach("IapAdDiamondConfirmBtn")) Choose((task.task->Id + 1) % 3);
      hands_->Tap("IapNormalConfirmBtn");
    } else if (SpecialTaskDialog::IsFor(*task.task)) {
      ASSERT_NO_FATAL_FAILURE(DoByHand(task.task->Id % 3));
    }
    if (task.task->TaskType != TaskTypeDinner) {
      ASSERT_TRUE(Answers());
      hands_->Wait(1);
      hands_->Tap("187,300");
    }
    ASSERT_TRUE(StepUntil([] { return !SpecialTaskDialog::Shown(); }));
    EXPECT_EQ(TimesHeard(*task.task, start), task.task->TaskSound > 0) << task.task->Id;
  }

  void TakeLevelReward() {
    for (const char* button : {"ClaimBtn", "RewardBtn"}) {
      hands_->Wait(1);
      if (!CanReach(button)) continue;
      if (auto* level = UIExtension::GetUIForm<LevelUpRewardDialog>()) {
        rewarded_.push_back(engine::RequirePart<engine::Label>(level->Object(), "Title").Text());
      }
      hands_->Tap(button);
    }
    ASSERT_TRUE(StepUntil([] { return !UIExtension::HasUIForm(UIFormType::RewardDialog); }));
    hands_->Wait(1);
    if (!UIExtension::HasUIForm(UIFormType::PiggyBankFillDialog)) return;
    hands_->Await("TapAnywhere");
    hands_->Tap("TapAnywhere");
    hands_->Wait(1);
  }

  // Goes through the celebration, the reward and the story that follows.
  void ReadOn() {
    ASSERT_TRUE(StepUntil([] { return UIExtension::HasUIForm(UIFormType::ChapterFinishRewardDialog); }));
    for (int taps = 0; taps < 10 && UIExtension::HasUIForm(UIFormType::ChapterFinishRewardDialog); ++taps) {
      hands_->Wait(1.5);
      hands_->Tap(CanReach("NoThanksBtn") ? "NoThanksBtn" : "187,300");
    }
    ASSERT_TRUE(StepUntil([] { return engine::FindVisible("ThreeMatchBtn").empty(); }));
    ASSERT_TRUE(SkipToHome());
    TakeLevelReward();
    const char* onward = DressUpManager::Instance().AwaitsNextChapter() ? "CloseBtn" : "PlayBtn";
    ASSERT_TRUE(StepUntil([=, this] { return CanReach(onward); })) << "the shelf opens at the new chapter";
    hands_->Tap(onward);
    TakeLevelReward();
  }

  std::vector<std::string> rewarded_;  ///< the levels whose reward the player has taken
};

// Tasks done in a place of their own leave most characters unchanged.
bool ChangesCharacter(const DRTaskList& task) {
  return task.SceneType != 4 && task.TaskType != TaskTypeNailArt;
}

TEST_F(ChaptersTest, PlaysSixChaptersWithEveryLookAndLevelReward) {
  constexpr int kChapters = 6;
  Begin();
  GoHome();
  User().SetScore();  // prevents the request for a rating
  WardrobeHints().SetIsFirstShowWardrobeTrail(false);
  for (int chapter = 1; chapter <= kChapters; ++chapter) {
    std::string before = Pictures();
    while (Next()) {
      const DRTaskList task = *Next()->task;
      SCOPED_TRACE(task.Name);
      ASSERT_NO_FATAL_FAILURE(Do(*Next()));
      if (!Next()) break;
      const std::string after = Pictures();
      if (ChangesCharacter(task)) {
        EXPECT_NE(after, before);
      }
      before = after;
      EXPECT_FALSE(FindUnchosenTask()) << "the task would open again at the next start";
      hands_->Wait(3);
      TakeLevelReward();
      if (task.Id % 100 == 3) {
        EXPECT_THAT(complaints_, testing::IsEmpty());
        Begin();
        ASSERT_TRUE(Sees("ThreeMatchBtn"));
        WaitForCurtain();
        EXPECT_EQ(Pictures(), after) << "after a restart";
        TakeLevelReward();
      }
    }
    ASSERT_NO_FATAL_FAILURE(ReadOn());
    TakeLevelReward();
  }
  std::vector<std::string> reached;
  for (int level = 2; level <= User().MergeLevel(); ++level) reached.push_back(std::to_string(level));
  EXPECT_THAT(rewarded_, testing::ElementsAreArray(reached));
  EXPECT_THAT(complaints_, testing::IsEmpty());
}

}  // namespace
}  // namespace game
