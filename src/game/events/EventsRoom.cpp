#include "game/Rooms.h"
#include "game/core/Moments.h"
#include "game/events/calendar/ActivityCenterProxy.h"
#include "game/events/calendar/ActivityManager.h"
#include "game/events/state/ActivityBoardProxy.h"
#include "game/events/state/CatFeedProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

void InitActivities() {
  const std::vector<BoardEvent*> events = BoardEvent::All();
  ActivityManager::Instance().Init({events.begin(), events.end()});
}

}  // namespace
}  // namespace game

void game::Rooms::Events() {
  ProxyManager& proxies = ProxyManager::Instance();
  proxies.Register<ActivityCenterProxy>();
  proxies.Register<CatFeedProxy>();
  proxies.Register<ActivitySkiProxy>();
  proxies.Register<ActivitySpringProxy>();
  Moments::Instance().Fill("ActivityManager::Init", InitActivities);
  Moments::Instance().Fill("ActivityManager::UpdateProcess", [] { ActivityManager::Instance().UpdateProcess(); });
}
