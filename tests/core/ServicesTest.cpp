/*
 * Tests small services in a running game: singletons tied to scene objects, vibration, stored
 * lists, background JSON and the version number. Most checks trigger a service, step frames and
 * then read a recorder or a callback's result.
 */
#include "GameTest.h"
#include "framework/outside/script/Recorder.h"
#include "game/core/services/MonoSingleton.h"
#include "game/core/services/VibrateManager.h"
#include "game/core/utils/AppUtility.h"
#include "game/core/utils/JsonSerializeHelper.h"
#include "game/core/utils/UserPrefs.h"
#include "game/merge/board/MergeVibrateManager.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class ServicesTest : public GameTest {};

class Keeper : public MonoSingleton<Keeper> {
 public:
  int kept = 0;
};

TEST_F(ServicesTest, ManagersOutliveScenesAndAreRecreatedWhenDestroyed) {
  engine::World& world = engine::World::Instance();
  // A Keeper placed in a scene becomes the instance, and its value survives the removal of that
  // scene. After DestroyInstance the next access makes a new one on an object named after the
  // class.
  Keeper& placed = world.AddScene("Old").AddChild("Mine").Add<Keeper>();
  EXPECT_EQ(&Keeper::Instance(), &placed);
  placed.kept = 5;
  world.RemoveScene("Old");
  Step();
  EXPECT_EQ(Keeper::Instance().kept, 5);
  Keeper::DestroyInstance();
  EXPECT_EQ(Keeper::Instance().kept, 0);
  EXPECT_EQ(Keeper::Instance().Object().Name(), "Keeper");
}

TEST_F(ServicesTest, VibratesInPulses) {
  VibrateManager& vibration = VibrateManager::Instance();
  const auto pulses = [this](double seconds) {
    // Clearing first limits the count to pulses sent while waiting. PlayOnce is called before this
    // and is still counted, so its pulse comes with a later frame.
    framework::Recorder::Instance().Clear();
    Wait(seconds);
    return framework::Recorder::Instance().Count("Haptics", "pulse");
  };
  vibration.PlayOnce();
  EXPECT_EQ(pulses(3), 1);
  vibration.PlayVibrate(2);
  EXPECT_EQ(pulses(4), 3);
  vibration.PlayVibrateLoop();
  EXPECT_EQ(pulses(5.3), 10);
  vibration.StopVibrate();
  EXPECT_EQ(pulses(1), 0);

  vibration.ViberateWeaklyOnce();
  // No frame passes between the two weak calls, and together they give one pulse. The strong one
  // adds none, because vibration is switched off by then.
  vibration.ViberateWeaklyOnce();
  MergeVibrateManager::SetVibrate(false);
  vibration.ViberateStronglyOnce();
  EXPECT_EQ(framework::Recorder::Instance().Count("Haptics", "pulse"), 1);
}

TEST_F(ServicesTest, PreferencesCanStoreLists) {
  // An empty list must stay distinct from a list with one empty string, and quotes and commas
  // inside an element must not split it.
  const std::vector<std::string> lists[] = {{}, {""}, {"a", "b"}, {"a", "", ""}, {"a", "\"b,c"}};
  for (const auto& list : lists) {
    UserPrefs::SetCollection("List", list);
    EXPECT_EQ(UserPrefs::GetCollectionAsList("List", {"other"}), list);
  }
  EXPECT_THAT(UserPrefs::GetCollectionAsList("Missing", {"other"}), ElementsAre("other"));
}

struct Cake {
  FIELDS((std::string, Name))
};

TEST_F(ServicesTest, WritesJsonInTheBackground) {
  std::vector<std::string> texts;
  // The callback runs during a later step, not inside this call, so texts is still empty right
  // after it.
  JsonSerializeHelper::DoSerialize<Cake>({{"Tea"}, {"Mint"}}, [&](auto written) { texts = std::move(written); });
  EXPECT_THAT(texts, IsEmpty());
  Step(2);
  EXPECT_THAT(texts, ElementsAre("{\"Name\":\"Tea\"}", "{\"Name\":\"Mint\"}"));
}

TEST_F(ServicesTest, ConvertsTheVersionToANumber) {
  EXPECT_EQ(AppUtility::GetAppVersionCode(), 22000);
}

}  // namespace
}  // namespace game
