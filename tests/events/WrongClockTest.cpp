#include <map>
#include <set>
#include <utility>

#include "engine/base/run/Random.h"
#include "events/EventsTest.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/state/BoardEvent.h"
#include "game/player/profile/CoinScenes.h"

namespace game {
namespace {

// The clock jumps between the days of seven months. Whichever event is running, the player earns something in it now
// and then, and sometimes claims what other runs have left.
TEST_F(EventsTest, ClockChangesNeitherLoseNorDuplicateRewards) {
  constexpr int kJumps = 2000, kDays = 7 * 30;
  engine::Random chance(1);
  hands_->SetTime(kFriday);
  const engine::UnixTime firstDay = engine::Clock::Instance().UnixMs();
  std::map<const BoardEvent*, std::map<int, size_t>> items;  // what the player has in each run
  std::set<std::pair<int, int>> won;                         // rounds of the races
  size_t paid = 0;
  for (int jump = 0; jump < kJumps && !HasFailure(); ++jump) {
    SCOPED_TRACE(jump);
    engine::Clock::Instance().SetUnixMs(firstDay + std::chrono::days(chance.Range(0, kDays)));
    const int gems = Gems();
    ActivityManager::Instance().UpdateProcess();
    paid += Gems() > gems;  // the prize of one race when another begins
    const bool earns = chance.Range(0, 2) == 0, claims = chance.Range(0, 8) == 0;

    for (BoardEvent* event : BoardEvent::All()) {
      std::map<int, size_t>& runs = items[event];
      const int current = event->GetRunId();
      size_t ofOthers = 0;
      for (const auto& [run, count] : runs) ofOthers += run == current ? 0 : count;
      const RewardList left = event->GetLeftRewards();
      EXPECT_EQ(event->Model().storedItems.size(), runs[current]) << "as the player left it";
      EXPECT_EQ(left.empty() ? 0 : left[0].Num, ofOthers);
      if (claims && !event->TakeLeftRewards().empty()) runs = {{current, runs[current]}};
      if (!earns || !event->IsRunning()) continue;
      event->AddNewItemToStoredList({"A1_01"});
      ++runs[current];
    }

    const CoinMatchModel& race = CoinMatch().Model();
    if (claims && CoinMatch().PlayerGetReward()) ++paid;
    EXPECT_EQ(won.size(), paid + race.IsHasReward);
    if (!earns || !CoinMatch().IsRunning() || race.IsHasReward || CoinMatchManager::CheckIsLastRound()) continue;
    CoinMatchManager::Instance().OpenNextRound(false);
    User().AddCoin(CoinMatchManager::GetTargetConfigData(race.CurrentRound), true, CoinTransferScene::FinishOrder);
    EXPECT_TRUE(won.emplace(race.Id, race.CurrentRound).second) << "the same round twice";
  }
  EXPECT_GT(paid, 10u);
}

}  // namespace
}  // namespace game
