#include <gmock/gmock.h>

#include <array>
#include <utility>

#include "engine/store/Store.h"
#include "game/core/utils/TimeUtils.h"
#include "game/passes/season/GamePassProxy.h"
#include "player/PlayerTest.h"

namespace game {
namespace {

constexpr int kDay = TimeUtils::DaySeconds;

// Levels at 100, 200 and 300 stars. Each gives 10 coins times its number, and as many gems in the gold row.
template <class Row>
std::vector<Row> Levels() {
  std::vector<Row> rows(3);
  for (int i = 0; i < 3; ++i) {
    Row& row = rows[i];
    row.Id = row.Level = i + 1;
    row.Experience = 100 * row.Id;
    row.FreeItemId = "2";
    row.PayItemId = "3";
    row.FreeItemNum = row.PayItemNum = engine::ToText(10 * row.Id);
  }
  return rows;
}

// Ten merges and two orders a day give 60 stars each, then one energy gives 40. Every five merges give 10.
template <class Row>
std::vector<Row> Tasks() {
  struct Task {
    const char *bigType, *type;
    int num, stars, unlock;
  };
  constexpr Task kTasks[] = {{"1", "5", 10, 60, 0}, {"1", "1", 2, 60, 0}, {"3", "3", 1, 40, 1}, {"2", "5", 5, 10, 0}};
  std::vector<Row> rows;
  for (const Task& task : kTasks) {
    Row row;
    row.Id = static_cast<int>(rows.size()) + 1;
    row.BigType = task.bigType;
    row.TaskType = task.type;
    row.Num = task.num;
    row.Days = "1,2;3,99";
    row.Experience = task.stars;
    row.UnlockType = task.unlock;
    if constexpr (requires { row.IsOn; }) {
      row.IsOn = 1;
      row.Reward = "3";
      row.RewardNum = {7};
    }
    rows.push_back(row);
  }
  return rows;
}

// A player at noon on the first day of a season.
class SeasonTest : public PlayerTest, public testing::WithParamInterface<const PassEdition*> {
 protected:
  SeasonTest() : PlayerTest(Prepare, {{.Id = 37, .Data = "1"}, {.Id = 38, .Data = engine::ToText(10 * kDay)}}) {
    EXPECT_TRUE(Pass().StartActivity());
    Pass().Model().curExp = 0;
    Pass().Save();
  }

  static SeasonPass& Pass() { return PassOf(*GetParam()); }
  static void Do(PassTask what, int times) { PlayerHooks::Instance().PassTaskDone(what, times); }
  static void EndSeason() {
    PassSeconds(Pass().GetCountDown());
    EXPECT_EQ(Pass().HasStarted(), SeasonPass::NotRunning);
    EXPECT_TRUE(Pass().EndActivity());
  }
  // Kills the game after everything is on the disk.
  void Kill() {
    engine::Store::Instance().Flush();
    KillAndRestart();
  }

 private:
  static void Prepare() {
    engine::Clock::Instance().AdvanceOnlyInSteps();
    LoadTable(Levels<DRGamepassReward>());
    LoadTable(Levels<DRGamepassRewardExp>());
    LoadTable(Tasks<DRGamepassTask>());
    LoadTable(Tasks<DRGamepassTaskExp>());
    LoadTable<DRGamepassLevelReward>({{.Id = 1,
                                       .Num = 2,
                                       .Reward_1 = "2",
                                       .RewardNum_1 = {5},
                                       .Level_1 = {1, 9},
                                       .Reward_2 = "2",
                                       .RewardNum_2 = {50},
                                       .Level_2 = {10, 99}}});
    ProxyManager::Instance().Register<GamePassProxy>();
    ProxyManager::Instance().Register<GamePassExpProxy>();
  }
};

INSTANTIATE_TEST_SUITE_P(BothPasses, SeasonTest, testing::Values(&kLanternPass, &kHarbourPass),
                         [](const auto& info) { return info.param == &kLanternPass ? "Lantern" : "Harbour"; });

TEST_P(SeasonTest, PaysStarsAndRewardsOnceDespiteCrashes) {
  Do(PassTask::Merge, 10);
  Do(PassTask::FinishOrder, 2);
  Kill();
  EXPECT_EQ(Pass().Tasks().GetLeftFinishedTask(), 3);
  Pass().Tasks().CheckToClaimExp();
  EXPECT_EQ(Pass().Model().curExp, 130);
  Kill();
  Pass().Tasks().CheckToClaimExp();
  EXPECT_EQ(Pass().Model().curExp, 130);
  EXPECT_EQ(Pass().Levels().GetReachedLevel(), 1);

  const int coins = Coins(), gems = Gems();
  EXPECT_FALSE(Pass().Levels().CanClaim(2, TrackSide::Free));
  for (const bool reachesDisk : {false, true}) {
    engine::Store::Instance().Flush();
    ASSERT_TRUE(Pass().Levels().CanClaim(1, TrackSide::Free));
    Pass().Levels().Claim(1, TrackSide::Free);
    if (reachesDisk) engine::Store::Instance().Flush();
    KillAndRestart();
    EXPECT_EQ(Pass().Levels().IsClaimed(1, TrackSide::Free), reachesDisk);
    EXPECT_EQ(Coins(), coins + (reachesDisk ? 10 : 0));
  }
  EXPECT_FALSE(Pass().Levels().CanClaim(1, TrackSide::Paid)) << "the gold row isn't bought";
  Pass().Levels().OnPurchased();
  ASSERT_TRUE(Pass().Levels().CanClaim(1, TrackSide::Paid));
  Pass().Levels().Claim(1, TrackSide::Paid);
  Kill();
  EXPECT_FALSE(Pass().Levels().CanClaim(1, TrackSide::Paid));
  EXPECT_EQ(Gems(), gems + 10);
}

TEST_P(SeasonTest, ProgressCountsFromTheFirstLevel) {
  const std::pair<int, std::array<int, 3>> kProgress[] = {
      {99, {0, 0, 100}}, {100, {1, 0, 100}}, {250, {2, 50, 100}}, {320, {3, 20, 100}}};
  for (const auto& [stars, progress] : kProgress) {
    const auto now = Pass().Levels().GetLevelProgress(stars);
    EXPECT_EQ((std::array{now.level, now.experience, now.needed}), progress) << stars;
  }
}

TEST_P(SeasonTest, NewDayReplacesTasksAndDropsUncollectedOnes) {
  Do(PassTask::Merge, 13);
  Do(PassTask::FinishOrder, 3);
  Do(PassTask::SpendEnergy, 1);
  const int coins = Coins(), gems = Gems();
  PassSeconds(kDay);
  Pass().RefreshAllTaskWhenDayChange(false);
  EXPECT_EQ(Pass().Tasks().GetLeftFinishedTask(), 0);
  EXPECT_EQ(Pass().Tasks().GetFinishedTask(), 0);
  EXPECT_FALSE(Pass().Boxes().CheckDailyReward());
  EXPECT_EQ(Pass().GetTodayIndex(), 2);
  EXPECT_EQ(Pass().Model().curExp, 0);
  EXPECT_EQ(Coins(), coins);
  EXPECT_EQ(Gems(), gems);
}

// Its page shows them in this order, too.
TEST_P(SeasonTest, HandsInAllFinishedTasksAtOnce) {
  Do(PassTask::Merge, 13);
  Do(PassTask::FinishOrder, 3);
  Do(PassTask::SpendEnergy, 1);
  const int gems = Gems();
  std::vector<int> ids, stars;
  for (const HandedInTask& task : Pass().Tasks().CheckToClaimExp()) {
    ids.push_back(task.taskId);
    stars.push_back(task.experience);
  }
  EXPECT_THAT(ids, testing::ElementsAre(1, 2, 4, 3));
  EXPECT_THAT(stars, testing::ElementsAre(60, 60, 10, 40));
  EXPECT_EQ(Pass().Model().curExp, 170);
  EXPECT_EQ(Gems(), gems + (GetParam() == &kLanternPass ? 7 : 0)) << "for the last task";
  EXPECT_TRUE(Pass().Tasks().CheckToClaimExp().empty());
}

TEST_P(SeasonTest, ClockThatWasAheadCostsNeitherProgressNorTomorrowsTasks) {
  for (const int days : {1, 5}) {
    PassSeconds(days * kDay);
    Pass().RefreshAllTaskWhenDayChange(false);
    Do(PassTask::Merge, 5);
    PassSeconds(-days * kDay);
    Pass().RefreshAllTaskWhenDayChange(false);
    EXPECT_EQ(Pass().Tasks().FindTask(1)->num, 5);
    const engine::UnixTime today = engine::Clock::Instance().UnixMs();
    Restart();
    engine::Clock::Instance().SetUnixMs(today + std::chrono::days(1));
    Pass().RefreshAllTaskWhenDayChange(false);
    EXPECT_EQ(Pass().Tasks().FindTask(1)->num, 0);
  }
}

TEST_P(SeasonTest, RepeatableTasksCarryOverProgress) {
  for (int merge = 0; merge < 23; ++merge) Do(PassTask::Merge, 1);
  Pass().Tasks().CheckToClaimExp();
  EXPECT_EQ(Pass().Model().curExp, 60 + 10) << "it starts over only when it is handed in";
  Do(PassTask::Merge, 3);
  PassSeconds(kDay);
  Pass().RefreshAllTaskWhenDayChange(false);
  EXPECT_EQ(Pass().Tasks().FindTask(4)->num, 3) << "it goes on from day to day";
}

TEST_P(SeasonTest, UnclaimedRewardsArePaidAfterTheEnd) {
  Pass().Model().curExp = 300;
  EndSeason();
  Kill();
  EXPECT_EQ(Pass().Levels().GetReachedLevel(), 3);
  Do(PassTask::Merge, 10);
  EXPECT_EQ(Pass().Tasks().GetLeftFinishedTask(), 0);
  const auto isSum = [](const RewardList& rewards, const char* id) {
    return rewards.size() == 1 && rewards.front().ConfigId == id && rewards.front().Num == 60;
  };
  const int coins = Coins(), gems = Gems();
  EXPECT_TRUE(isSum(Pass().Levels().Left(), "2"));
  Pass().Levels().TakeLeft();
  EXPECT_EQ(Coins(), coins + 60);
  EXPECT_TRUE(Pass().Levels().Left().empty());
  EXPECT_TRUE(isSum(Pass().Levels().GoldRowRewards(), "3"));
  Pass().Levels().OnPurchased();
  Pass().Levels().TakeLeft();
  EXPECT_EQ(Gems(), gems + 60);
  EXPECT_TRUE(Pass().Levels().TakeLeft().empty());

  Pass().ReStartActivity();
  EXPECT_EQ(Pass().StartActivity(), GetParam()->repeats);
  if (!GetParam()->repeats) return;
  EXPECT_EQ(Pass().Levels().GetReachedLevel(), 0);
  EXPECT_FALSE(Pass().Model().isVIP);
}

// A season begins at midnight of its first day, even if that is right now.
TEST_P(SeasonTest, ClockChangesDoNotAlterSeasonLength) {
  const int64_t length = GetParam()->seconds(), left = Pass().GetCountDown();
  PassSeconds(-30 * kDay);
  EXPECT_EQ(Pass().GetCountDown(), length);
  PassSeconds(30 * kDay);
  EXPECT_EQ(Pass().GetCountDown(), left) << "the clock was behind for a moment";
  PassSeconds(30 * kDay);
  EXPECT_TRUE(Pass().EndActivity());
  EXPECT_FALSE(Pass().ResumeActivity());
  PassSeconds(-30 * kDay);
  EXPECT_TRUE(Pass().ResumeActivity());
  EXPECT_EQ(Pass().GetCountDown(), left) << "the clock was ahead for a moment";

  PassSeconds(-30 * kDay);
  EXPECT_EQ(Pass().GetCountDown(), length);
  PassSeconds(length - 1);
  EXPECT_NE(Pass().HasStarted(), SeasonPass::NotRunning);
  PassSeconds(1);
  EXPECT_EQ(Pass().HasStarted(), SeasonPass::NotRunning) << "the clock was ahead when the season began";
  EXPECT_TRUE(Pass().EndActivity());
  PassSeconds(-1);
  EXPECT_FALSE(Pass().ResumeActivity());
  Pass().Model() = {};
  PassSeconds(TimeUtils::GetTimeDisZero() + 1);
  ASSERT_TRUE(Pass().StartActivity());
  EXPECT_EQ(Pass().GetCountDown(), length);
}

// The wrong clock ended a season that the player had paid for and began the next one. Neither is lost.
TEST_P(SeasonTest, ClockErrorLosesNeitherSeason) {
  if (!GetParam()->repeats) return;
  const int64_t left = Pass().GetCountDown();
  Pass().Levels().OnPurchased();
  for (const int levels : {1, 2}) {
    PassSeconds(30 * kDay);
    EXPECT_TRUE(Pass().EndActivity());
    Pass().ReStartActivity();
    ASSERT_TRUE(Pass().StartActivity());
    EXPECT_EQ(Pass().Levels().GetReachedLevel(), levels - 1);
    Pass().Levels().SetExperience(100 * levels);
    EXPECT_FALSE(Pass().ResumeActivity());

    PassSeconds(-30 * kDay);
    EXPECT_TRUE(Pass().ResumeActivity());
    EXPECT_EQ(Pass().GetCountDown(), left);
    EXPECT_TRUE(Pass().Model().isVIP);
    EXPECT_EQ(Pass().Levels().GetReachedLevel(), 0);
    EXPECT_FALSE(Pass().ResumeActivity());
  }

  EndSeason();
  Pass().ReStartActivity();
  ASSERT_TRUE(Pass().StartActivity());
  EXPECT_EQ(Pass().GetCountDown(), GetParam()->seconds()) << "it begins today";
  EXPECT_FALSE(Pass().Model().isVIP);
  EXPECT_EQ(Pass().Levels().GetReachedLevel(), 2);
  EndSeason();
  Pass().ReStartActivity();
  ASSERT_TRUE(Pass().StartActivity());
  EXPECT_EQ(Pass().Levels().GetReachedLevel(), 0);
}

// An update may remove tasks.
TEST_P(SeasonTest, DropsTasksMissingFromTheTable) {
  Pass().Model().curTaskList.front().taskId = 99;
  Pass().Save();
  Restart();
  Do(PassTask::Merge, 10);
  Do(PassTask::FinishOrder, 2);
  Pass().Tasks().CheckToClaimExp();
  EXPECT_EQ(Pass().Model().curExp, 70);
  EXPECT_TRUE(Pass().Tasks().FindTask(3)->isShow) << "all others of the day are done";
}

}  // namespace
}  // namespace game
