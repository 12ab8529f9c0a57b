#include "framework/forms/FormClasses.h"
#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/events/calendar/ActivityCenterProxy.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/events/views/ActivityRewardDialog.h"
#include "game/events/views/ActivityStartDialog.h"
#include "game/events/views/EventDoor.h"
#include "game/events/views/OrderActivityItem.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

void InitActivities() {
  const std::vector<BoardEvent*> events = BoardEvent::All();
  ActivityManager::Instance().Init({events.begin(), events.end()});
  HomeEntries::Fill("ActivitySkiEntry", EntryOf(*ProxyManager::Get<ActivitySkiProxy>()));
  HomeEntries::Fill("ActivitySpringEntry", EntryOf(*ProxyManager::Get<ActivitySpringProxy>()));
}

}  // namespace
}  // namespace game

void game::Rooms::Events() {
  framework::FormClasses& forms = framework::FormClasses::Instance();
  forms.Add<ActivitySkiStartDialog>();
  forms.Add<ActivitySpringStartDialog>();
  forms.Add<ActivitySkiRewardDialog>();
  forms.Add<ActivitySpringRewardDialog>();
  SideCard::Add<OrderActivitySkiItem>();
  SideCard::Add<OrderActivitySpringItem>();
  ProxyManager& proxies = ProxyManager::Instance();
  proxies.Register<ActivityCenterProxy>();
  proxies.Register<CatFeedProxy>();
  proxies.Register<ActivitySkiProxy>();
  proxies.Register<ActivitySpringProxy>();
  Moments::Instance().Fill("ActivityManager::Init", InitActivities);
  Moments::Instance().Fill("ActivityManager::UpdateProcess", [] { ActivityManager::Instance().UpdateProcess(); });
}
