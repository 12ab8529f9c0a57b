// What comes and goes by the calendar. calendar/ tells each ActivityOwner when it is announced, begins and ends, and
// owns nothing of it. Its dates are delivered; where no server has any, WeeklyTurns does.
// state/ keeps what the player has in the three events with a board of their own, which differ by a BoardEventKind, and
// what was left until he has got it; board/ is where they are played, views/ their first and last pages; race/ is the
// coin race against four other shops. A run that ended because the clock was wrong goes on: RunThatGoesOn.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/data/FindRow.h"
#include "game/data/rows/EventRows.h"
#include "game/events/board/ActivityMainDialog.h"
#include "game/events/board/CatFeedMainUI.h"
#include "game/events/board/CatFeedStartDialog.h"
#include "game/events/board/EventOrderItem.h"
#include "game/events/board/EventThings.h"
#include "game/events/calendar/ActivityCenterProxy.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/race/CoinMatchDialog.h"
#include "game/events/race/CoinMatchFinishDialog.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/CoinMatchOrderItem.h"
#include "game/events/race/CoinMatchStartDialog.h"
#include "game/events/race/RacePages.h"
#include "game/events/race/RoundEndDialogs.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/events/views/ActivityRewardDialog.h"
#include "game/events/views/ActivityStartDialog.h"
#include "game/events/views/EventDoor.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

void InitActivities() {
  const std::vector<BoardEvent*> boards = BoardEvent::All();
  std::vector<ActivityOwner*> events(boards.begin(), boards.end());
  events.push_back(&CoinMatch());
  ActivityManager::Instance().Init(events);
  const CatFeedProxy& feeding = *ProxyManager::Get<CatFeedProxy>();
  HomeEntry cats = EntryOf(feeding);
  cats.shows = [&feeding] { return feeding.IsRunning(); };  // they come without a word
  cats.icon = [&feeding] { return RequireRow<DRMergeCatResource>(feeding.GetCurShowCat()).EnterIcon; };
  HomeEntries::Fill("CatFeedEntry", cats);
  HomeEntries::Fill("ActivitySkiEntry", EntryOf(*ProxyManager::Get<ActivitySkiProxy>()));
  HomeEntries::Fill("ActivitySpringEntry", EntryOf(*ProxyManager::Get<ActivitySpringProxy>()));
  HomeEntries::Fill(
      "CoinMatchEntry",
      {.open = OpenRace,
       .shows = [] { return CoinMatch().IsRunning(); },
       .isReady = [] { return CoinMatch().Model().IsHasReward; },
       .secondsLeft = [] { return ActivityManager::Instance().SecondsLeft(CoinMatch().ActivityName()); }});
}

}  // namespace
}  // namespace game

void game::Rooms::Events() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<ActivitySkiMainDialog>();
  forms.Add<ActivitySpringMainDialog>();
  forms.Add<CatFeedMainUI>();
  forms.Add<CatFeedStartDialog>();
  forms.Add<ActivitySkiStartDialog>();
  forms.Add<ActivitySpringStartDialog>();
  forms.Add<ActivitySkiRewardDialog>();
  forms.Add<ActivitySpringRewardDialog>();
  forms.Add<CoinMatchStartDialog>();
  forms.Add<CoinMatchDialog>();
  forms.Add<CoinMatchCongratulationsDialog>();
  forms.Add<CoinMatchUnfortunatelyDialog>();
  forms.Add<CoinMatchFinishDialog>();
  forms.Add<CoinMatchRewardsDialog>();
  SideCard::Add<CoinMatchOrderItem>();
  SideCard::Add<OrderActivitySkiItem>();
  SideCard::Add<OrderActivitySpringItem>();
  SideCard::Add<OrderCatFeedItem>();
  ProxyManager& proxies = ProxyManager::Instance();
  proxies.Register<ActivityCenterProxy>();
  proxies.Register<CatFeedProxy>();
  proxies.Register<ActivitySkiProxy>();
  proxies.Register<ActivitySpringProxy>();
  proxies.Register<CoinMatchProxy>();
  Moments::Instance().Fill("CoinMatchManager::Init", [] { CoinMatchManager::Instance().Init(); });
  Moments::Instance().Fill("CoinMatchManager::EnterMerge", [] { CoinMatchManager::Instance().EnterMerge(); });
  BoardNeighbours::Instance().EventDrops = EventThings::Drop;
  BoardNeighbours::Instance().GiveToEvent = EventThings::Receive;
  Moments::Instance().Fill("ActivityManager::Init", InitActivities);
  Moments::Instance().Fill("ActivityManager::EndRuns", [] { ActivityManager::Instance().EndRuns(); });
  Moments::Instance().Fill("ActivityManager::BeginRuns", [] { ActivityManager::Instance().BeginRuns(); });
  Moments::Instance().Fill("ActivityManager::UpdateProcess", [] { ActivityManager::Instance().UpdateProcess(); });
}
