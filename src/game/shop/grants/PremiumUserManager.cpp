#include "game/shop/grants/PremiumUserManager.h"

#include <string>

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/core/utils/TimeUtils.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game::PremiumUserManager {
namespace {

constexpr const char* kFlags[] = {"PremiumUserManager_IsPremiumUser", "PremiumUserManager_HasSubscribedNewStory",
                                  "PremiumUserManager_HasSubscribedNewStoryNoti", "kHasUnlockNewStory"};
constexpr auto kSubscribedAt = "PremiumUserManager_SubscribedNewStoryTime",
               kLastReward = "PremiumUserManager_LastDailyRewardDate";

engine::Preferences& Stored() {
  return engine::Preferences::Instance();
}

engine::DateTime TimeOf(const char* name, engine::DateTime otherwise) {
  return {engine::ParseOr(Stored().GetString(name), otherwise.ticks)};
}
void SetTimeOf(const char* name, engine::DateTime time) {
  Stored().SetString(name, engine::ToText(time.ticks));
}

}  // namespace

bool Get(Flag flag) {
  return Stored().GetInt(kFlags[flag]) > 0;
}

void Set(Flag flag, bool value) {
  Stored().SetInt(kFlags[flag], value);
}

engine::DateTime SubscribeNewStoryTime() {
  return TimeOf(kSubscribedAt, engine::DateTime::Now());
}
void SetSubscribeNewStoryTime(engine::DateTime time) {
  SetTimeOf(kSubscribedAt, time);
}

void CheckDailyReward(bool willUnlockTask) {
  constexpr int kDialog = UIFormType::PremiumUserDailyRewardDialog;
  const bool isDue = Get(IsPremiumUser) && TimeUtils::IsNewDay(TimeOf(kLastReward, {}));
  if (isDue && !FormQueue::Instance().IsRequested(kDialog)) UIExtension::OpenUIForm(kDialog, willUnlockTask, true);
}

void SetDailyRewardTaken() {
  SetTimeOf(kLastReward, engine::DateTime::Now());
}

}  // namespace game::PremiumUserManager
