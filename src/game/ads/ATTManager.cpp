#include "game/ads/ATTManager.h"

#include <string>

#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "engine/store/Settings.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/CommonRewardDialog.h"

namespace game {
namespace {

constexpr const char *kConsented = "HasShowATTDialogKey", *kStarts = "EnterGame", *kReturns = "CanydGameToHome",
                     *kGuided = "EnterGameState", *kDay = "ATTShowTime", *kAwaited = "AttCachestate",
                     *kTaskShows = "TaskShowTime";
constexpr int kNoAnswer = -1, kAllowed = 3;

int Count(const char* key) {
  return engine::Preferences::Instance().GetInt(key);
}
void Set(const char* key, int value) {
  engine::Preferences::Instance().SetInt(key, value);
}

}  // namespace

void ATTManager::Init() {
  engine::Preferences& preferences = engine::Preferences::Instance();
  if (TimeUtils::IsNewDay(engine::ParseOr(preferences.GetString(kDay), sys_seconds()))) {
    for (const char* counter : {kStarts, kReturns, kGuided, kTaskShows}) Set(counter, 0);
    preferences.SetString(kDay, engine::ToText(TimeUtils::GetTimeStampSeconds()));
  }
  Set(kStarts, Count(kStarts) + 1);
}

bool ATTManager::GetAttCacheRewardState() const {
  return Count(kAwaited) > 0;
}

void ATTManager::AddCanydGameToHomeCount() {
  Set(kReturns, Count(kReturns) + 1);
}

void ATTManager::IOSRequestATTAutorAuthorization() {
  TLog::AdTrackingImp();
}

void ATTManager::HandleATTRequestAuthorization(int status) {
  if (status != kAllowed) return;
  Set(kConsented, 1);
  CommonRewardDialog::ShowDialog(0, kCoins, "att");
}

void ATTManager::HandleATTRequestAuthorization(std::string_view result) {
  engine::Log::Info("HandleATTRequestAuthorization==" + std::string(result));
  const int status = engine::ParseOr(result, 0);
  if (status == kNoAnswer) return;
  UIExtension::CloseUIForm(UIFormType::ATTGuideDialog);
  TLog::AdTrackingAction(status == kAllowed ? "allow" : "not allow");
  HandleATTRequestAuthorization(status);
  JLAdManager::Instance().Init();
}

bool ATTManager::HomeGetAttreward() {
  if (Count(kConsented) != 0 || Count(kGuided) != 0 || (Count(kStarts) != 2 && Count(kReturns) != 1)) return false;
  Set(kGuided, 1);
  return true;
}

bool ATTManager::CanGetATTReward(bool needTime) const {
  constexpr int kDays = 2;
  const auto joined = engine::ParseOr(engine::Settings::Instance().GetString("registTime"), sys_seconds());
  if (needTime && TimeUtils::DaysSince(joined) > kDays) return false;
  return Count(kConsented) == 0;
}

bool ATTManager::GetTaskShowTimes() const {
  return Count(kTaskShows) < 2;
}

void ATTManager::SetTaskShow() {
  Set(kTaskShows, Count(kTaskShows) + 1);
}

}  // namespace game
