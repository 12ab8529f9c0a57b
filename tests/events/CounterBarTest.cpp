#include <functional>

#include "board/NewItem.h"
#include "engine/scene/World.h"
#include "events/EventsTest.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/CoinMatchProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/MainBoard.h"
#include "game/player/profile/CoinScenes.h"
#include "support/VisibleLines.h"

namespace game {
namespace {

void Put(const std::string& configId) {
  MainBoard::Instance().Place(New(configId));
  MainBoard::Instance().Changed();
}

// The bar shows guests, tasks, rewards and events, each of which can change while the player is at the counter.
TEST_F(EventsTest, CounterBarFollowsWhatChanges) {
  Deliver({"ActivityCatFeed", "ActivitySki", "ActivityCoinMatch"});
  ComeHome(kWednesday);
  hands_->Tap("ThreeMatchBtn");
  ASSERT_TRUE(Sees("Cell3_3"));
  WaitForCurtain();
  engine::SceneObject& bar = *engine::World::Instance().FindByName("MergeOrderUI");
  CatFeedProxy& cats = *ProxyManager::Get<CatFeedProxy>();
  const std::pair<const char*, std::function<void()>> changes[] = {
      {"the player can pay a task", [] { User().AddCoin(5000, true, CoinTransferScene::Other); }},
      {"the player can't pay it any more", [] { User().AddCoin(-Coins(), true, CoinTransferScene::Other); }},
      {"a guest can be served", [] { Put("A2_02"); }},
      {"more guests come", [] { User().SetMergeLevel(14); }},
      {"the events begin", [this] { hands_->SetTime(kFriday); }},
      {"all cats are fed", [&] { cats.UseItemToFeedCat(10'000); }},
      {"their last prize is claimed", [&] { cats.TryReceiveFeedLvReward(CatFeedProxy::MAX_CAT_LEVEL - 1); }},
      {"the race begins", [] { CoinMatchManager::Instance().OpenNextRound(false); }},
      {"its first round is won", [] { User().AddCoin(2000, true, CoinTransferScene::FinishOrder); }},
      {"the prize is claimed", [] { CoinMatch().PlayerGetReward(); }},
      {"the events end", [this] { hands_->SetTime(kTuesday); }},
  };
  for (const auto& [name, happen] : changes) {
    constexpr double kSettles = 4;
    SCOPED_TRACE(name);
    happen();
    hands_->Wait(kSettles);
    const VisibleLines stayedOpen = LinesOf(bar);
    bar.SetActive(false);
    hands_->Wait(0.1);
    bar.SetActive(true);
    hands_->Wait(kSettles);
    ExpectUpToDate(stayedOpen, LinesOf(bar));
  }
}

}  // namespace
}  // namespace game
