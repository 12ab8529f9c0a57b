#include "game/shop/grants/PremiumUserManager.h"

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/core/utils/TimeUtils.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game::PremiumUserManager {
namespace {

constexpr const char *kSubscribed = "PremiumUserManager_SubscribedNewStoryTime",
                     *kLastReward = "PremiumUserManager_LastDailyRewardDate";

engine::DateTime Stored(const char* preference, engine::DateTime otherwise) {
  return {engine::ParseOr(engine::Preferences::Instance().GetString(preference), otherwise.ticks)};
}
void Store(const char* preference, engine::DateTime time) {
  engine::Preferences::Instance().SetString(preference, engine::ToText(time.ticks));
}

}  // namespace

bool Flag::operator()() const {
  return engine::Preferences::Instance().GetInt(preference) > 0;
}

void Flag::Set(bool value) const {
  engine::Preferences::Instance().SetInt(preference, value);
}

engine::DateTime SubscribeNewStoryTime() {
  return Stored(kSubscribed, engine::DateTime::Now());
}

void SetSubscribeNewStoryTime(engine::DateTime time) {
  Store(kSubscribed, time);
}

void CheckDailyReward(bool willUnlockTask) {
  if (!IsPremiumUser() || TimeUtils::IsToday(Stored(kLastReward, {}))) return;
  UIExtension::OpenUIForm(UIFormType::PremiumUserDailyRewardDialog, willUnlockTask, true);
  Store(kLastReward, engine::DateTime::Now());
}

}  // namespace game::PremiumUserManager
