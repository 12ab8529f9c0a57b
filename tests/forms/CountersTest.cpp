/*
 * Plays with the energy and life counters and compares the text on the screen with what was spent
 * or granted. The helpers look the labels up anew for each check, so they see what the last step
 * of hands_ has left there.
 */
#include "forms/FormsTest.h"
#include "game/player/energy/PowerScenes.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

// Both names must exist, because the results are used without a check.
const engine::SceneObject& Part(const char* name) {
  return *engine::World::Instance().FindByName("Energy")->Find(name);
}
std::string TimeShown() {
  const engine::SceneObject& plate = Part("EnergyCDBg");
  return plate.Active() ? plate.Find("EnergyCDText")->Get<engine::Label>()->Text() : "";
}
// Returns the text visible in the energy counter.
std::string EnergyShown() {
  // Labels that are still fading don't count. If both were fully visible, the joined text, such as
  // "97Free", would match no expectation.
  std::string shown;
  for (const char* name : {"Text", "FreeText"}) {
    const auto& label = *Part(name).Get<engine::Label>();
    if (label.Alpha() > 0.99f) shown += label.Text();
  }
  return shown;
}

TEST_F(FormsTest, EnergyCounterShowsRefillAndFreeTime) {
  EXPECT_EQ(EnergyShown(), "100");
  EXPECT_EQ(TimeShown(), "");
  Power().CostPower({}, 3, true);
  hands_.Wait(0.1);
  EXPECT_EQ(EnergyShown(), "97");
  // The countdown starts at 90 seconds and shows begun seconds as whole ones: after 0.1 it still
  // reads 01:30, after 10.6 it reads 01:20.
  EXPECT_EQ(TimeShown(), "01:30");
  hands_.Wait(10.5);
  EXPECT_EQ(TimeShown(), "01:20");

  Power().AddInfinitePower(60);
  hands_.Wait(0.1);
  EXPECT_EQ(EnergyShown(), "Free");
  EXPECT_EQ(TimeShown(), "01:00");
  Power().AddPower(PowerSceneType::Other, 5, true);
  hands_.Wait(0.8);
  // The 5 are added to the 97 even while energy is free, and the sum may exceed 100.
  EXPECT_EQ(EnergyShown(), "102") << "for a moment";
  hands_.Wait(2);
  EXPECT_EQ(EnergyShown(), "Free");
  hands_.Wait(60);
  EXPECT_NE(EnergyShown(), "Free");
}

TEST_F(FormsTest, HomePageCountsLivesAsTheyLand) {
  UIExtension::OpenUIForm(UIFormType::UIMainForm);
  hands_.Wait(0.1);
  const engine::SceneObject& lives =
      *UIExtension::GetUIForm(UIFormType::UIMainForm)->Object().FindInChildren("LiveCurrentCell");
  const auto shown = [&] { return lives.Find("Text")->Get<engine::Label>()->Text(); };
  // The lives are booked at once, but the counter must keep showing 5 until the flight of 0.5
  // seconds lands. The checks come at about 0.3 and 0.6 seconds.
  User().AddLive(2, false);
  TrailEffectUI::FlyReward(Goal::Lives, engine::World::Instance().FindByName("ThreeMatchBtn"),
                           Flight(Counter::Lives, 2), MergeItemAnimation::Straight(0.5f));
  hands_.Wait(0.3);
  EXPECT_EQ(shown(), "5");
  hands_.Wait(0.3);
  EXPECT_EQ(shown(), "7");
}

}  // namespace
}  // namespace game
