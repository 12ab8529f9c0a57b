#include "game/settings/NotificationManager.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "framework/outside/Outside.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/core/LocalText.h"
#include "game/core/testing/TestConfig.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

using framework::Notices;

constexpr auto kTag = "NotificationManager";
constexpr auto kBody = "61259";

Notices& Phone() {
  return framework::Outside::Instance().Notices();
}

const char* NameOf(Notices::Permission permission) {
  constexpr const char* kNames[] = {"NotRequested",       "Allowed",        "Denied",
                                    "DeniedDontAskAgain", "RequestPending", "NotificationsBlockedForApp"};
  return kNames[static_cast<int>(permission)];
}

void Schedule(int id, const std::string& title, engine::DateTime at) {
  const std::string body = LocalText(kBody);
  if (TestConfig::ShowTestButton())
    engine::Log::Info(engine::Format("Schedule Notification {0},{1},{2}", title, body, at.ToIso()));
  Phone().Schedule(id, {title, body, at});
}

void ScheduleEnergyNotification(engine::DateTime now) {
  constexpr int kId = 10000, kFullEnergy = 100, kEnoughEnergy = 50;
  const int energy = Power().PowerCount();
  if (energy >= kEnoughEnergy) return;
  Schedule(kId, LocalText("61258"), now.AddSeconds((kFullEnergy - energy) * PowerProxy::kSecondsPerPower));
}

// Returns a notification id for each of the pack's last days. Evenings that share an id replace each other.
int OfferId(int64_t hoursLeft) {
  constexpr int kLastDay = 24, kDayBefore = 48;
  if (hoursLeft < kLastDay) return 10003;
  return hoursLeft < kDayBefore ? 10002 : 10001;
}

// Schedules a notification for each evening on which the pack for new players is still on sale.
void ScheduleOfferNotifications(engine::DateTime now) {
  constexpr auto kPack = "NewArtistPack";
  constexpr int kEvenings = 5, kTimeOfDay = 20 * TimeUtils::HourSeconds;
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(kPack);
  for (int day = 0; row && day < kEvenings; ++day) {
    const engine::DateTime evening = now.Date().AddDays(day).AddSeconds(kTimeOfDay);
    const local_seconds stamp = TimeUtils::ConvertDateTimeLong(evening);
    if (evening <= now || !PackSales::PackerShow(kPack, stamp)) continue;
    const int64_t hours = (PackSales::GetCountDown(kPack, stamp) + TimeUtils::HourSeconds - 1) / TimeUtils::HourSeconds;
    Schedule(OfferId(hours), LocalText("61260", LocalText(row->ProductNameLocalID), hours), evening);
  }
}

}  // namespace

void NotificationManager::OnLoading() {
  Start(RequestPermission());
}

engine::Routine NotificationManager::RequestPermission() {
  Phone().Request();
  while (Phone().State() == Notices::Permission::RequestPending) co_await engine::NextFrame();
  TLog::PathNotiPopup("request_permission", NameOf(Phone().State()));
}

void NotificationManager::CleanNotification() {
  Phone().CancelAll();
}

void NotificationManager::OnUIMainFormInit() {
  const char* permission = NameOf(Phone().State());
  engine::Log::Info(engine::Format("{0} OnUIMainForm Init with {1}", kTag, permission));
  TLog::PathNotiPopup("main_form_init", permission);
}

void NotificationManager::OnPaused(bool paused) {
  if (!paused) return CleanNotification();
  if (!ProxyManager::Instance().HasLoaded()) return;
  const engine::DateTime now = engine::DateTime::Now();
  ScheduleEnergyNotification(now);
  ScheduleOfferNotifications(now);
}

}  // namespace game
