#include "engine/store/Store.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/data/rows/DressRows.h"
#include "game/dressup/choice/UnchosenTask.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/TaskDataHelper.h"
#include "player/PlayerTest.h"
#include "support/ContentFiles.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Payment = DressUpManager::Payment;

// Chapter 1 ends without a celebration. Chapter 2 has two sections.
class ChaptersTest : public PlayerTest {
 protected:
  ChaptersTest() : PlayerTest(LoadChapters) { Enter(); }

  // Does what each start of the game does.
  static void Enter() {
    StoryLineManager::Instance();
    DressUpManager::Instance().Init();
  }

  static void LoadChapters() {
    LoadTable<DRStoryLine>({{1, "1-2-3", "main", 3}});
    LoadTable<DRStoryTaskDB>({{1, "Chapter1.json"}, {2, "Chapter2.json"}, {3, "Chapter3.json"}});
    LoadTable<DRSkinList>({{.Id = 11, .SkinPath = "hair/new"}, {.Id = 21}, {.Id = 23}});
    LoadTable<DRTaskList>(
        {{.Id = 1, .SkinsArr = {11}, .SceneType = 1, .UnlockCost = 5, .OtherCost = "null", .OtherBounds = "null"},
         {.Id = 2,
          .SkinsArr = {21, 22, 23},
          .UnlockCost = 8,
          .Exp = 12,
          .OtherCost = "null",
          .OtherBounds = "1,3,A2_01",
          .OtherBoundNum = "10,3,2"},
         {.Id = 3, .UnlockCost = 30, .OtherCost = "null", .OtherBounds = "3,1", .OtherBoundNum = "1,many"},
         {.Id = 4, .UnlockCost = 7, .OtherCost = "null", .OtherBounds = "null"},
         {.Id = 5, .OtherCost = "null", .OtherBounds = "null"}});
    const char* chapters[] = {
        R"({"sections":[{"list":[{"taskId":1}]}]})",
        R"({"showChapterFinishScene":true,"sections":[{"list":[{"taskId":2},{"taskId":77},{"taskId":3}]},
                                  {"list":[{"taskId":4}]}]})",
        R"({"sections":[{"list":[{"taskId":5}]}]})"};
    for (int i = 0; i < 3; ++i) {
      PutContent({{"DataTables/Chapter" + std::to_string(i + 1) + ".json", chapters[i]}});
    }
  }
  static DressUpManager& Manager() { return DressUpManager::Instance(); }
  static std::vector<int> Open() {
    std::vector<int> ids;
    for (const DressUpSectionModel& model : Manager().CurrentTaskList()) ids.push_back(model.task->Id);
    return ids;
  }
  static void EnterChapter2() {
    User().AddStoryLineHistory(1);
    User().AddStoryLineHistory(2);
    StoryLineManager::Instance().UpdateStoryLine(2);
    Manager().SwitchChapterOrTaskGroup(true, false);
  }
};

TEST_F(ChaptersTest, SectionsOpenOneAfterTheOther) {
  EXPECT_THAT(Open(), ElementsAre(1));
  EXPECT_EQ(Manager().GetNextTask()->Id, 1);
  EnterChapter2();
  EXPECT_THAT(Open(), ElementsAre(2, 3)) << "77 is in no table";
  EXPECT_THAT(Manager().GetCurrentTaskModel()->skins, testing::SizeIs(2)) << "22 is in no table";
  EXPECT_EQ(Manager().GetTaskOrderById(4), 4);
  EXPECT_EQ(Manager().GetTaskOrderById(1), 0) << "the task belongs to another chapter";
  EXPECT_FLOAT_EQ(TaskDataHelper::GetProgress(), 1 / 5.0f)
      << "the task of chapter 1 counts, because that had no celebration";

  int& switched = Count(EventId::TaskSectionSwitched);
  Manager().CheckNeedSwitchTaskList(true);
  EXPECT_THAT(Open(), ElementsAre(2, 3));
  for (const int task : {2, 3}) Manager().RemoveTask(task);
  EXPECT_EQ(Manager().GetNextTask()->Id, 4) << "the next section only opens at home";
  Manager().CheckNeedSwitchTaskList(true);
  Manager().CheckNeedSwitchTaskList(true);
  EXPECT_THAT(Open(), ElementsAre(4));
  EXPECT_EQ(switched, 1);
  Restart();
  Enter();
  EXPECT_THAT(Open(), ElementsAre(4));
  User().SetTaskListGroupID(-7);
  Manager().SwitchChapterOrTaskGroup(false, false);
  Manager().CheckNeedSwitchTaskList(true);
  Manager().CheckNeedSwitchTaskList(true);
  EXPECT_THAT(Open(), ElementsAre(4)) << "a damaged number leads to the first open section";
  Manager().RemoveTask(4);
  EXPECT_EQ(Manager().GetNextTask()->Id, 5) << "the first task of the next chapter";
}

TEST_F(ChaptersTest, PayingATaskOnceGrantsAllRewards) {
  EnterChapter2();
  std::vector<std::string> items;
  PlayerHooks::Instance().AddOrderReward = [&](const ItemGift& gift) { items.push_back(gift.configId); };
  const int energy = Energy(), gems = Gems();
  EXPECT_EQ(Manager().CanPay(3), Payment::CoinsMissing);
  EXPECT_FALSE(Manager().PayTask(3));
  EXPECT_EQ(Coins(), 10);

  int& finished = Count(EventId::TaskFinished);
  EXPECT_THAT(Manager().PayTask(2)->rewards, testing::SizeIs(3));
  EXPECT_FALSE(Manager().PayTask(2)) << "the task is paid already";
  EXPECT_EQ(Manager().CanPay(2), Payment::NotOpen);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(Coins(), 2);
  EXPECT_EQ(Energy(), energy + 10);
  EXPECT_EQ(Gems(), gems + 3);
  EXPECT_THAT(items, ElementsAre("A2_01"));
  EXPECT_EQ(User().MergeLevel(), 2) << "12 experience, of which a level needs 10";
  engine::Store::Instance().Flush();
  KillAndRestart();
  Enter();
  EXPECT_THAT(Open(), ElementsAre(3));
  EXPECT_EQ(Coins(), 2);
}

TEST_F(ChaptersTest, StopsAtTheFirstUnreadableReward) {
  EnterChapter2();
  PlayerHooks::Instance().AddOrderReward = [](const ItemGift&) {};
  complaints_.clear();
  EXPECT_THAT(Manager().RemoveTask(3).rewards, testing::SizeIs(1)) << "the count of the second reward is \"many\"";
  EXPECT_THAT(complaints_, testing::Contains(testing::HasSubstr("TaskId: 3, otherBounds: 3,1")));
  EXPECT_THAT(Open(), ElementsAre(2)) << "the task is finished anyway";
}

TEST_F(ChaptersTest, WaitsForNewChaptersAfterTheLastOne) {
  Manager().RemoveTask(1);
  CharacterModel& look = User().Model().CurrentCharacter;
  look.SetSkin(ChangeSectionType::MakeUp, 0, "hair/of-an-earlier-chapter");
  EXPECT_EQ(FindUnchosenTask()->task->Id, 1);
  StoryLineManager::Instance().UpdateStoryLine(3);
  User().SetIsReachAllStroyEnd(true);
  Manager().SwitchChapterOrTaskGroup(true, true);
  EXPECT_EQ(TaskDataHelper::GetProgress(), 0);
  EXPECT_FALSE(FindUnchosenTask()) << "its chapter is over";
  Manager().RemoveTask(5);
  Manager().CheckNeedSwitchTaskList(true);
  EXPECT_EQ(User().Model().ChapterID, 3);

  // For a player who stopped when this was the last chapter
  StoryLineManager::Instance().UpdateStoryLine(2);
  Restart();
  Enter();
  EXPECT_FALSE(User().Model().IsReachAllStroyEnd);
  EXPECT_THAT(Open(), ElementsAre(2, 3));
}

}  // namespace
}  // namespace game
