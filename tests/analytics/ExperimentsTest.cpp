/*
 * Checks how an experiment's group is found, from a table row, from remote parameters or from a
 * forced value, and what is announced when that happens. The fixture writes the remote parameters
 * and loads a small experiment table, so each test starts from the same rows. The tests depend on
 * the order of their questions, since asking for a group can trigger an experiment, store an
 * answer or change a later one.
 */
#include "AnalyticsFixture.h"
#include "engine/store/Preferences.h"
#include "game/analytics/experiments/ABTestHelper.h"

namespace game {
namespace {

using testing::ElementsAre;

class ExperimentsTest : public AnalyticsTest {
 protected:
  ExperimentsTest() {
    WriteContent("remote.json", R"({"parameters": {"colour": "red", "size": "big", "log_firebase_tcpa": "0.5"}})");
    // "-1" fills the conditions that a row does not use. The id is static, so it goes on counting
    // over all tests of the process and no test should rely on a certain id.
    const auto row = [](const char* name, int group, int fixed, const char* first = "-1", const char* second = "-1") {
      static int id = 0;
      return DRABExperience{.Id = ++id,
                            .Div = name,
                            .ExpGroup = group,
                            .OffLineAndroid = fixed,
                            .RealExp = group > 0,
                            .DivValue1 = first,
                            .DivValue2 = second,
                            .DivValue3 = "-1",
                            .DivValue4 = "-1"};
    };
    LoadTable<DRABExperience>(
        "ABExperience",
        {row("fixed", 1, 3), row("off", 0, -1), row("online", 1, -1, "colour=blue"), row("online", 2, -1, "colour=red"),
         row("online", 4, -1, "colour=red"), row("online", 5, -1, "colour=red", "size=big"),
         row("div_exp_142_energy", 2, 2), row("div_exp_141", 6, 6)});
    groups_.GroupEntered.Add([this](const std::string& group) { entered_.push_back(group); });
  }
  // Initialised before the constructor body runs, so the body can already subscribe through it.
  ABTestHelper& groups_ = ABTestHelper::Instance();
  std::vector<std::string> entered_;
};

// "fixed" returns 3, the group set for the platform, not the row's own group 1, and enters no
// group. For "online", blue does not match the remote colour, while the rows for 2 and 4 both ask
// for red and the later one wins. GroupEntered fires on every question, the trigger only on the
// first.
TEST_F(ExperimentsTest, AssignsGroupsFromTheTableUnlessForced) {
  EXPECT_EQ(groups_.GetABExpGroupType("fixed"), 3);
  EXPECT_EQ(groups_.GetABExpGroupType("off"), 0);
  EXPECT_THAT(entered_, ElementsAre());
  EXPECT_EQ(groups_.GetABExpGroupType("online"), 4) << "the last matching row counts";
  EXPECT_EQ(groups_.GetABExpGroupType("online"), 4);
  EXPECT_THAT(entered_, ElementsAre("online_4", "online_4"));
  EXPECT_THAT(Take("RemoteValues"), ElementsAre("trigger experiment=online")) << "triggered once per run";
  EXPECT_EQ(groups_.GetABExpGroupType("nowhere"), 0);
  EXPECT_THAT(complaints_, ElementsAre("实验未配置 nowhere"));

  // A stored forced group beats the fixed 3. ForceGroups then replaces that 5, and puts "online"
  // into group 1 although its condition does not hold.
  engine::Preferences::Instance().SetInt(ABTestHelper::ForcedKey("fixed"), 5);
  EXPECT_EQ(groups_.GetABExpGroupType("fixed"), 5);
  groups_.ForceGroups("fixed=6,online=1");
  EXPECT_EQ(groups_.GetABExpGroupType("fixed"), 6);
  EXPECT_EQ(groups_.GetABExpGroupType("online"), 1);
}

TEST_F(ExperimentsTest, SomeSwitchesDependOnTheCampaign) {
  EXPECT_FALSE(groups_.Game140());
  framework::Outside::Instance().Attribution().SetCampaign("CPP");
  EXPECT_TRUE(groups_.Game140());
  EXPECT_EQ(groups_.BoxCD(), 2);
  // This call must stay between the two questions to BoxCD, because it changes the answer from 2
  // to 6.
  EXPECT_EQ(groups_.Energy142(), 2);
  EXPECT_EQ(groups_.BoxCD(), 6) << "the first question about energy replaces it";
  EXPECT_EQ(groups_.AddMergeItem142(), -2);
  EXPECT_FALSE(groups_.DirSystemShowStepByStep());
  // The answer is stored as well. The default of -1 tells a stored 0 from a missing entry.
  EXPECT_EQ(engine::Preferences::Instance().GetInt("DirSystemShowStepByStep", -1), 0);
}

// The type of the default decides how the text is read, and a text that does not fit gives the
// default back.
TEST_F(ExperimentsTest, ParametersHaveDefaults) {
  EXPECT_EQ(groups_.GetEzParamValue("colour", "green"), "red");
  EXPECT_EQ(groups_.GetEzParamValue("colour", 7), 7) << "the value is not a number";
  EXPECT_EQ(groups_.GetEzParamValue("none", 7), 7);
  EXPECT_FLOAT_EQ(groups_.ValveFirebaseOneDayRevenueTop10(), 0.72f);
  EXPECT_FALSE(groups_.LogFirebaseTCPA()) << "only whole numbers switch it on";
}

TEST_F(ExperimentsTest, KnowsTheExperimentsOfThisRun) {
  const framework::ABTest& values = framework::Outside::Instance().RemoteValues();
  for (const char* name : {"online", "DIV_DEFAULT", "another"}) groups_.TriggerDiversion(name);
  EXPECT_TRUE(values.BelongsToExperiment("online"));
  EXPECT_FALSE(values.BelongsToExperiment("DIV_DEFAULT"));
  // "another" comes first although it was triggered after "online", and the default name is left
  // out.
  EXPECT_EQ(values.GetExperimentMark(), "another,online");
  EXPECT_FALSE(values.GetParamBoolValue("colour", true)) << "red is not true";
  EXPECT_TRUE(values.GetParamBoolValue("none", true));
}

}  // namespace
}  // namespace game
