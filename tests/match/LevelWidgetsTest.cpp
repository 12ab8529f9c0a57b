#include <gmock/gmock.h>

#include "anim/AnimTest.h"
#include "engine/base/text/Json.h"
#include "engine/ui/Pointer.h"
#include "game/match/widgets/ButtonExtension.h"
#include "game/match/widgets/FileUtils.h"
#include "game/match/widgets/GoalUiElementForToteBag.h"
#include "game/match/widgets/LevelAvatar.h"
#include "support/TempFolder.h"

namespace game {
namespace {

class LevelWidgetsTest : public engine::AnimTest {};

TEST_F(LevelWidgetsTest, ButtonTellsClicksAndLongPressesApart) {
  struct Case {
    int clicks;
    float held;
    const char* heard;
  };
  for (const auto& [clicks, held, heard] :
       {Case{1, 0.1f, "click "}, {2, 0.1f, "double "}, {3, 0.05f, "double "}, {1, 1.5f, "press "}}) {
    std::string log;
    auto& button = object_.Add<ButtonExtension>();
    button.responseOnceByPress = true;
    button.onClick.Add([&] { log += "click "; });
    button.onDoubleClick.Add([&] { log += "double "; });
    button.onPress.Add([&] { log += "press "; });
    const engine::Pointer& pointer = engine::Pointer::Instance();
    for (int click = 0; click < clicks; ++click) {
      button.OnPointerDown(pointer);
      Step(static_cast<int>(held * 55));
      button.OnPointerUp(pointer);
      button.OnPointerClick(pointer);
    }
    Step(60);
    EXPECT_EQ(log, heard) << clicks << " " << held;
    button.Remove();
  }
}

TEST_F(LevelWidgetsTest, AvatarFloatsOnlyOnceItIsAsked) {
  auto& avatar = object_.Add<LevelAvatar>();
  const float height = object_.Place().Local().y;
  Step(20);
  EXPECT_EQ(object_.Place().Local().y, height);
  avatar.StartFloatingAnimation();
  Step(20);
  EXPECT_GT(object_.Place().Local().y, height);
}

TEST_F(LevelWidgetsTest, BagLetsItsContentsFlyOnce) {
  int flown = 0;
  auto& skeleton = object_.Add<engine::Skeleton>();
  skeleton.SetRig(std::make_shared<engine::Rig>(engine::Json::parse(
      R"({"view": [0, 0, 10, 10], "bones": [{"name": "bag", "at": [5, 5]}], "slots": [], "skins": {},
          "animations": {"Out": {"seconds": 0.4, "events": [[0.2, "CarriedOut"]]}}})")));
  auto& bag = object_.Add<GoalUiElementForToteBag>();
  Step();
  bag.PlayAnimation([&] { ++flown; });
  const auto play = [&](int steps) {
    for (; steps > 0; --steps) {
      Step();
      skeleton.OnLateFrame();
    }
  };
  play(5);
  EXPECT_EQ(flown, 0);
  play(40);
  EXPECT_EQ(flown, 1);
}

TEST(FileUtilsTest, FindsLevelsByTheirNumber) {
  const TempFolder temp;
  const engine::WritableFolder dir(temp.Path());
  EXPECT_EQ(FileUtils::GetLastFileInDir(dir), "");
  for (const char* name : {"10.json", "9.json", "2.json"}) dir.Write(name, "x");
  EXPECT_THAT(FileUtils::SortDirFile(dir), testing::ElementsAre("2", "9", "10"));
  EXPECT_EQ(FileUtils::GetLastFileInDir(dir), "10");
  const struct {
    const char *name, *next, *before;
  } cases[] = {{"2", "9", "2"}, {"9", "10", "2"}, {"10", "10", "9"}, {"7", "2", "2"}};
  for (const auto& [name, next, before] : cases) {
    EXPECT_EQ(FileUtils::GetNextFileInDir(dir, name), next);
    EXPECT_EQ(FileUtils::GetLastFileNameInDir(dir, name), before);
  }
}

}  // namespace
}  // namespace game
