// Earns, pays and lets energy grow in every step while the clock jumps back and forth, for kill.py.
//   play-profile play FOLDER     plays on forever
//   play-profile state FOLDER    prints what is saved

#include <cstdio>
#include <cstring>
#include <random>

#include "engine/app/App.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Random.h"
#include "engine/store/Settings.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr const char *kMoment = "moment", *kLastTime = "lastTime", *kPassed = "passed";

// `coins` to `energy` hold the difference between what the player has and what the totals imply. Three parts of the
// saved game count the steps in `steps...`, once per step, like `lives` and `levels`.
struct State {
  FIELDS((int, moment), (int, coins), (int, diamonds), (int, energy), (int, lives), (int, levels), (int, stepsOfCoins),
         (int, stepsOfDiamonds), (int, stepsOfCounters), (int64_t, grownSeconds), (int64_t, passedSeconds))
};

State Load() {
  const UserModel& user = User().Model();
  const PowerModel& power = Power().Model();
  return {.moment = engine::Settings::Instance().GetInt(kMoment),
          .coins = user.CoinCount - 10 - user.CoinGet + user.CoinCost,
          .diamonds = user.DiamondCount - 50 - user.DiamondGet + user.DiamondCost,
          .energy = static_cast<int>(power.Powers.size()) - 100 - power.TotalPowerGet + power.TotalPowerCost,
          .lives = user.LiveCount - 5,
          .levels = user.MergeLevel - 1,
          .stepsOfCoins = user.CoinCost,
          .stepsOfDiamonds = user.DiamondGet,
          .stepsOfCounters = ProxyManager::Get<StatusProxy>()->Model().UsePropSave.Get("step"),
          .grownSeconds = int64_t{power.TotalPowerGet} * PowerProxy::kSecondsPerPower,
          .passedSeconds = engine::Settings::Instance().GetLong(kPassed)};
}

// Adds up how far the clock has moved forwards, because energy may have grown for that long.
void NoteTime() {
  engine::Settings& settings = engine::Settings::Instance();
  const int64_t now = engine::NumberOf(TimeUtils::GetTimeStampSeconds()),
                passed = settings.Has(kLastTime) ? now - settings.GetLong(kLastTime) : 0;
  settings.SetLong(kPassed, settings.GetLong(kPassed) + std::max<int64_t>(passed, 0));
  settings.SetLong(kLastTime, now);
}

void JumpInTime() {
  constexpr int kFarthest = 20'000;
  engine::Clock& clock = engine::Clock::Instance();
  clock.SetUnixMs(clock.UnixMs() + std::chrono::seconds(engine::Random::Instance().Range(-kFarthest, kFarthest)));
}

void PlayStep(engine::App& app) {
  constexpr int kStepsBetweenJumps = 20;
  engine::Settings& settings = engine::Settings::Instance();
  const int moment = settings.GetInt(kMoment) + 1;
  settings.SetInt(kMoment, moment);
  if (moment % kStepsBetweenJumps == 0) JumpInTime();
  NoteTime();
  UserProxy& user = User();
  PowerProxy& power = Power();
  user.AddCoin(2, true, CoinTransferScene::FinishOrder);
  power.CatchUp();
  if (power.PowerCount() > 0) power.CostPower(CostPowerScene::MergeItem, 1, true, "A1_01");
  user.AddCoin(-1, true, CoinTransferScene::Task);
  user.AddDiamond(1, {.exParam = "step"});
  user.AddLive(1);
  user.SetMergeLevel(user.MergeLevel() + 1);
  ProxyManager::Get<StatusProxy>()->Model().UsePropSave.Increase("step");
  app.Step();
}

}  // namespace
}  // namespace game

int main(int count, char** words) {
  if (count != 3) return 2;
  engine::Options options;
  options.headless = true;
  options.content = options.data = words[2];
  engine::App app(options);
  game::ProxyManager::Instance().InitProxy();
  // Every second game saves in each step, so that most kills hit a commit.
  const bool isHasty = std::random_device()() % 2 == 0;
  while (std::strcmp(words[1], "play") == 0) {
    if (isHasty) engine::Settings::Instance().Save();
    game::PlayStep(app);
  }
  std::puts(engine::ToJson(game::Load()).c_str());
}
