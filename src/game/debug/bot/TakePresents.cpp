/*
 * Collects rewards by calling the game's proxies directly, without opening their pages.
 * TakePresents visits all the sources in one go, with no pause between them. The three board
 * events share a template that sets up a small board over the event's data, plays it to the end
 * and then claims the prizes.
 */
#include "game/debug/bot/TakePresents.h"

#include "game/events/board/EventBoard.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/merge/board/rules/Hints.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/passes/daily/DailyBonusProxy.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

void TakeFromPass(SeasonPass& pass) {
  // Experience comes first because it can raise the level, and TakeLeft then finds the rewards of
  // the new levels too.
  pass.Tasks().CheckToClaimExp();
  for (size_t box = 0; box < pass.Boxes().States().size(); ++box) pass.Boxes().GetDailyReward(box);
  pass.Levels().TakeLeft();
}

void TakeGiftsOfBook() {
  // The loop ends when FirstGift returns null, so it relies on TakeGift to remove the gift from
  // those still waiting.
  CollectionManager& book = CollectionManager::Instance();
  while (const DRMergeCollection* item = book.FirstGift()) book.TakeGift(*item);
}

void TakeDailyPresent() {
  if (User().MergeLevel() < DailyBonusProxy::OpenLevel) return;
  const int day = DailyBonus().GetIndexByState(DailyBounsState::WaitReceive);
  // If day 3 is waiting, the state of day 4 is requested first, and then day 3 is received.
  DailyBonus().GetDailyBounsState(day + 1);  // adds the next day to the calendar, as its page does
  DailyBonus().ReceiveDailyBouns(day);
}

void SpinForFree() {
  if (LuckyWheelManager::IsLuckyWheelEntryShow() && LuckyWheelManager::IsFirstTime()) LuckyWheelManager::GetRandomDr();
}

// Merges all that the event has given so far. Cats eat what is left.
template <class SmallBoard, class Event>
void PlayEvent() {
  BoardEvent& event = *ProxyManager::Get<Event>();
  SmallBoard board(event);
  // A merge can create a new pair, so the search starts again after each drop. The next item is
  // taken from the pile when no pair is left.
  while (board.TakeFromPile()) {
    while (const auto pair = Hints::FindPairs(board, {})) board.Drop(*pair->one, *pair->other);
  }
  // Tapping waits until all merging is done, since an item eaten earlier could still have found
  // its partner.
  for (Board::Cell& cell : board.Cells()) board.Tap(cell);
  for (int prize = 0; prize < event.MaxLevel(); ++prize) event.TryReceiveFeedLvReward(prize);
  event.TakeLeftRewards();
}

void Race() {
  CoinMatchProxy& race = CoinMatch();
  // The reward is taken before the event may be completed or the next round opened.
  race.PlayerGetReward();
  if (!race.Model().CurrentRoundIsOpen && CoinMatchManager::CheckIsLastRound()) race.CompleteActivity();
  CoinMatchManager::Instance().OpenNextRound(false);
}

}  // namespace

void TakePresents() {
  TakeFromPass(LanternPass());
  TakeGiftsOfBook();
  TakeDailyPresent();
  SpinForFree();
  PlayEvent<CatBoard, CatFeedProxy>();
  PlayEvent<ActivityBoard, ActivitySkiProxy>();
  PlayEvent<ActivityBoard, ActivitySpringProxy>();
  Race();
}

}  // namespace game
