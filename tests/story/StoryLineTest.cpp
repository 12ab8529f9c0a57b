#include <gmock/gmock.h>

#include "game/chapter/line/StoryLineManager.h"
#include "game/story/StoryManager.h"
#include "player/PlayerTest.h"
#include "support/ContentFiles.h"

namespace game {
namespace {

using testing::ElementsAre;

// Chapters 1 to 9, whose files have 3, 1, 2, 0, 0 ... tasks.
class StoryLineTest : public PlayerTest {
 protected:
  StoryLineTest() : PlayerTest(LoadChapters) {}

  static void LoadChapters() {
    LoadTable(lines_);
    std::vector<DRStoryTaskDB> chapters;
    for (int id = 1; id <= 9; ++id) {
      chapters.push_back(
          {.Id = id, .ChapterFilePath = "Chapter" + std::to_string(id) + ".json", .LineID = id < 3 ? 1 : 7});
    }
    LoadTable(chapters);
    const char* tasks[] = {R"({"taskId":1},{"taskId":2},{"taskId":3})", R"({"taskId":4})",
                           R"({"taskId":5},{"taskId":6})"};
    for (int id = 1; id <= 9; ++id) {
      PutContent({{"DataTables/Chapter" + std::to_string(id) + ".json",
                   std::string(R"({"sections":[{"list":[)") + (id < 4 ? tasks[id - 1] : "") + "]}]}"}});
    }
  }
  // Starts the game again with these lines.
  void LoadLines(std::vector<DRStoryLine> lines) {
    lines_ = std::move(lines);
    Restart();
  }
  static StoryLineManager& Manager() { return StoryLineManager::Instance(); }
  static const std::vector<int>& Line() { return User().Model().StoryLineConfig; }
  static const std::vector<int>& History() { return User().Model().StroyLineHistroy; }

 private:
  inline static std::vector<DRStoryLine> lines_;
};

TEST_F(StoryLineTest, NewPlayersStartTheirGroupsStoryLine) {
  LoadLines({{1, "1-2-3", "main", 1}, {2, "1-5\\n-6", "main", 3}, {3, "1-7", "main", 2}});
  EXPECT_EQ(Manager().CurrentStoryLineDB()->Id, 1);
  EXPECT_THAT(Line(), ElementsAre(1, 5, 6));
  EXPECT_EQ(User().Model().StoryLineID, 2);
  EXPECT_TRUE(Manager().IsFirstChapter());
  for (const int next : {5, 6, 6}) {
    Manager().SwitchNextPart();
    EXPECT_EQ(User().Model().ChapterID, next);
  }
  EXPECT_TRUE(Manager().IsLastChapter());
  EXPECT_EQ(Manager().LastChapterFileID(), 6);
  EXPECT_TRUE(Manager().IsFirstChapter(Manager().GetStoryPart(1)));
  EXPECT_FALSE(Manager().IsLastChapter(Manager().GetStoryPart(5)));
  EXPECT_THAT(History(), ElementsAre(1, 5, 6));
  EXPECT_EQ(Manager().LastStoryLineDB()->Id, 5);
  EXPECT_EQ(Manager().FindPreId(5), 1);
  EXPECT_EQ(Manager().FindNextId(6), -1);
  EXPECT_EQ(Manager().FindNextId(9), 1) << "a chapter outside the line leads to its first one";
}

TEST_F(StoryLineTest, ExtendsSavedLinesWithNewChapters) {
  for (const int chapter : {1, 2}) User().AddStoryLineConfig(chapter);
  User().SetChapterID(2);
  LoadLines({{4, "1-3", "main", 3}, {5, "1-2-3-4", "main", 1}});
  Manager();
  EXPECT_EQ(User().Model().StoryLineID, 5) << "the first line that contains the player's chapters";
  EXPECT_THAT(Line(), ElementsAre(1, 2, 3, 4));
  EXPECT_EQ(User().Model().ChapterID, 2);
  EXPECT_EQ(Manager().ChapterRewardIndex(1), 1);
  EXPECT_EQ(Manager().ChapterRewardIndex(2), 0);
  EXPECT_EQ(Manager().ChapterRewardIndex(3), 2);
  EXPECT_EQ(Manager().GetStoryId(), "1_2_");
}

TEST_F(StoryLineTest, FindsAChapterAmongTheFirstAndTheOneBefore) {
  LoadLines({{1, "1-2-3-4", "main", 3}});
  Manager();
  for (const auto& [index, chapter, belongs] : {std::tuple(0, 1, false), {3, 3, true}, {3, 4, false}, {3, 9, false}}) {
    EXPECT_EQ(StoryManager::IsBelongIndex(index, chapter), belongs) << index << " " << chapter;
  }
  const struct {
    int chapter;
    std::vector<int> list;
    int before;
    bool fails;
  } cases[] = {{3, {1, 2}, 2, false}, {3, {1}, 1, false}, {4, {1}, 3, true}, {1, {1, 2}, 1, true}, {9, {1}, 9, true}};
  for (const auto& one : cases) {
    complaints_.clear();
    EXPECT_EQ(StoryManager::GetPreChapterId(one.chapter, one.list), one.before) << one.chapter;
    EXPECT_EQ(complaints_.size(), one.fails ? 1u : 0u) << one.chapter;
  }
}

TEST_F(StoryLineTest, LoginAdoptsTheAccountsLineIfKnown) {
  LoadLines({{1, "1-2-3", "main", 3}, {2, "5-2", "main", 1}, {3, "4-5-3", "main", 1}});
  Manager();
  User().SetChapterID(5);
  Manager().UpateStoryLineAfterLogin(5, 0);
  EXPECT_EQ(User().Model().StoryLineID, 3) << "a line in which the chapter isn't the first one";
  EXPECT_THAT(Line(), ElementsAre(4, 5, 3));
  EXPECT_THAT(History(), ElementsAre(4, 5));
  EXPECT_EQ(Manager().ChapterRewardIndex(3), 1);

  User().SetStoryLineId(99);
  Manager().UpateStoryLineAfterLogin(5, 99);
  EXPECT_THAT(Line(), ElementsAre(4, 5, 3)) << "an unknown line changes nothing";
}

TEST_F(StoryLineTest, AdoptsChaptersSavedBeforeStoryLinesExisted) {
  LoadLines({{1, "1-2-3-4", "main", 3}});
  User().SetChapterID(2);
  Manager();
  EXPECT_THAT(Line(), ElementsAre(1, 2, 3, 4));
  EXPECT_THAT(History(), ElementsAre(1, 2));
}

}  // namespace
}  // namespace game
