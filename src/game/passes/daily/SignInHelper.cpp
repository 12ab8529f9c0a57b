#include "game/passes/daily/SignInHelper.h"

#include "engine/base/text/Numbers.h"
#include "engine/store/Preferences.h"
#include "game/ads/JLAdManager.h"
#include "game/core/utils/DailyCounter.h"
#include "game/core/utils/TimeUtils.h"

namespace game {
namespace {

constexpr auto kLastOffer = "kSignInDialogShowTimeStamp";

DailyCounter Invitations() {
  return DailyCounter("kSignInShowCounter");
}

}  // namespace

bool SignInHelper::CheckShouldShow() {
  constexpr int64_t kMinPause = 120;
  return JLAdManager::Instance().HasCachedAds(ADType::Reward) && !IsReachShowTimesLimit() &&
         DurationFromLastShowSignInDialog() >= kMinPause;
}

bool SignInHelper::IsReachShowTimesLimit() {
  return Invitations().Count() > 0;
}

int64_t SignInHelper::DurationFromLastShowSignInDialog() {
  return TimeUtils::SecondsSince(engine::ParseOr(engine::Preferences::Instance().GetString(kLastOffer), sys_seconds()));
}

void SignInHelper::AddShowTimeCount() {
  Invitations().Add();
}

void SignInHelper::RecordShowSignInAndDialyRewardTimeStamp() {
  engine::Preferences::Instance().SetString(kLastOffer, engine::ToText(TimeUtils::GetTimeStampSeconds()));
}

}  // namespace game
