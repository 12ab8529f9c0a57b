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

}  // namespace
}  // namespace game
