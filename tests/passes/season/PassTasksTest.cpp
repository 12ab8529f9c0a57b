#include <map>

#include "core/GameTest.h"
#include "game/passes/season/PassTasks.h"
#include "player/Belongings.h"

namespace game {
namespace {

class PassTasksTest : public GameTest {
 protected:
  PassTasksTest() { ProxyManager::Instance().InitProxy(); }
};

TEST_F(PassTasksTest, TaskTargetsDependOnThePlayersLevel) {
  const DRGamepassTaskExp task{.Num = 7, .TaskNum_new = "10,1-5;20,6-10"};
  const std::map<int, int> targets = {{1, 10}, {5, 10}, {6, 20}, {11, 7}};
  for (const auto& [level, target] : targets) {
    User().Model().MergeLevel = level;
    EXPECT_EQ(PassTasks::GetDNum(task), target) << level;
  }
  EXPECT_EQ(PassTasks::GetDNum({.Num = 3}), 3);
}

TEST_F(PassTasksTest, ReplacesLevelTasksWhenNoLevelsRemain) {
  const struct {
    int isOn;
    const char* type;
    bool isFor;
  } tasks[] = {{0, "1", false}, {1, "1", true}, {1, "7", false}, {2, "5", true}};
  for (const auto& [isOn, type, isFor] : tasks) {
    EXPECT_EQ(PassTasks::IsForThisPlayer({.IsOn = isOn, .TaskType = type}), isFor) << isOn << ' ' << type;
  }
}

}  // namespace
}  // namespace game
