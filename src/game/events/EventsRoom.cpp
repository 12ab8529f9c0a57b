// Timed events, which come and go by the calendar.
// calendar/ tells each event, an ActivityOwner, when it is announced, begins and ends. The dates come from the server,
// or from WeeklyTurns if it sends none.
// state/ holds what the player has in the three events with a board of their own; a BoardEventKind lists how they
// differ. EndedRuns.h explains what happens to a run after its end, and how it survives a wrong clock.
// board/ contains the pages on which these events are played, views/ their first and last pages, and race/ the coin
// race against four other shops.

#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/data/FindRow.h"
#include "game/data/rows/EventRows.h"
#include "game/events/board/ActivityMainDialog.h"
#include "game/events/board/CatFeedMainUI.h"
#include "game/events/board/CatFeedStartDialog.h"
#include "game/events/board/EventItems.h"
#include "game/events/board/EventOrderItem.h"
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
#include "game/events/views/OpenEvent.h"
#include "game/merge/board/BoardHooks.h"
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
  cats.shows = [&feeding] { return feeding.IsRunning(); };  // the cats aren't announced
  cats.isReady = [&feeding] { return !feeding.Model().storedItems.empty(); };
  cats.icon = [&feeding] { return RequireRow<DRMergeCatResource>(feeding.GetCurShowCat()).EnterIcon; };
  HomeEntries::Register("CatFeedEntry", cats);
  HomeEntries::Register("ActivitySkiEntry", EntryOf(*ProxyManager::Get<ActivitySkiProxy>()));
  HomeEntries::Register("ActivitySpringEntry", EntryOf(*ProxyManager::Get<ActivitySpringProxy>()));
  HomeEntries::Register(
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
  Moments::Instance().Register("CoinMatchManager::Init", [] { CoinMatchManager::Instance().Init(); });
  Moments::Instance().Register("CoinMatchManager::EnterMerge", [] { CoinMatchManager::Instance().EnterMerge(); });
  BoardHooks::Instance().EventDrops = EventItems::AddActivityItem;
  BoardHooks::Instance().GiveToEvent = EventItems::AddActivityItemWithConfigId;
  Moments::Instance().Register("ActivityManager::Init", InitActivities);
  Moments::Instance().Register("ActivityManager::UpdateProcess", [] { ActivityManager::Instance().UpdateProcess(); });
}
