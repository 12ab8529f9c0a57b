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
  const auto last = engine::ParseOr(engine::Preferences::Instance().GetString(kLastOffer), sys_seconds());
  return JLAdManager::Instance().HasCachedAds(ADType::Reward) && Invitations().Count() == 0 &&
         TimeUtils::TimeLeft(last, kMinPause) <= 0;
}

void SignInHelper::AddShowTimeCount() {
  Invitations().Add();
}

void SignInHelper::RecordShowSignInAndDialyRewardTimeStamp() {
  engine::Preferences::Instance().SetString(kLastOffer, engine::ToText(TimeUtils::GetTimeStampSeconds()));
}

}  // namespace game
