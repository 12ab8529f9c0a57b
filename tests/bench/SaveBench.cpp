/*
 * Times saving a very large profile. The proxies are set up and filled first; each run then
 * changes the coins, hands three proxies to be saved, and lets the store save and end its step,
 * all within the measured time.
 */
#include "bench/Bench.h"
#include "engine/base/files/Files.h"
#include "engine/base/run/Clock.h"
#include "engine/store/Store.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

// A player who has finished everything, kept every look and won a lot of energy.
void Fill(UserModel& user) {
  constexpr int kTasks = 1000, kChapters = 60, kSkins = 25;
  for (int i = 0; i < kTasks; ++i) user.FinishTaskIDs.push_back(10'000 + i);
  for (int slot = 0; slot < kSkins; ++slot) {
    // Fills 25 slots of the look, which is copied many times below, so the size of the profile
    // grows with both numbers.
    user.CurrentCharacter.SetSkin(ChangeSectionType::DressUp, slot, "dress/dress12-01");
  }
  for (int i = 0; i < kChapters; ++i) {
    user.StoryLineConfig.push_back(3001 + i);
    // Stores the full look twice for each chapter, under keys such as "3001" in one map and "0" in
    // the other: 120 copies for 60 chapters.
    user.CharacterModelList[engine::ToText(3001 + i)] = user.CharacterLooks[engine::ToText(i)] = user.CurrentCharacter;
  }
}

double TimeOfSave() {
  constexpr int kEnergy = 2000, kOrders = 500;
  engine::Clock::Instance().AdvanceOnlyInSteps();
  engine::Files::Instance().SetRoots(CONTENT_FOLDER, "");
  ProxyManager::Instance().InitProxy();
  UserProxy& user = User();
  PowerProxy& power = Power();
  StatusProxy& status = *ProxyManager::Get<StatusProxy>();
  Fill(user.Model());
  power.AddPower(PowerSceneType::Wheel, kEnergy, false);
  // Each key is different, from 100000 to 100499, so the map grows to 500 entries instead of one
  // being counted up.
  for (int i = 0; i < kOrders; ++i) status.Model().OrderShowSave.Increase(engine::ToText(100'000 + i));
  const double time = BestOfNine([&] {
    // Changes the profile in every run, so no run saves the same data as the one before.
    user.AddCoin(1, false, CoinTransferScene::Other);
    power.Save();
    status.Save();
    engine::Store::Instance().Save();
    engine::Store::Instance().EndStep();
  });
  engine::EndRun();
  return time;
}

const BenchGroup saves("saves", [] { Print({"the step that saves the largest profile", TimeOfSave(), "ms", 2}); });

}  // namespace
}  // namespace game
