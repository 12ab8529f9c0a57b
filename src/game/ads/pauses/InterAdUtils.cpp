#include "game/ads/pauses/InterAdUtils.h"

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Format.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/pauses/InterAdProxy.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/net/NetManager.h"
#include "game/core/testing/DebugLogHelper.h"
#include "game/player/profile/Payer.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

enum class Asked { Not, Now, Answered };
engine::PerRun<Asked> asked;

InterAdProxy& Saved() {
  return *ProxyManager::Get<InterAdProxy>();
}

// Tells testers why an ad was shown or not.
template <class... A>
void LogForTesters(std::string_view text, const A&... arguments) {
  DebugLogHelper::RawLogCommond(engine::Format(text, arguments...));
}

const char* Verdict(bool passes) {
  return passes ? "通过检验" : "未通过检验";
}

int ShownToday() {
  const InterAdModel& model = Saved().Model();
  return model.lastInterAdShowTime.Date() == engine::DateTime::Now().Date() ? model.interAdShowTimesToday : 0;
}

// ---- the rules, each logged for testers

bool IsInterAdSwitchOpen(const InterAdData& rules) {
  LogForTesters("ads为{0}，{1}", rules.ads, Verdict(rules.ads > 0));
  return rules.ads > 0;
}

bool IsInterAdShowTimesReachLimit(const InterAdData& rules) {
  const int today = ShownToday();
  LogForTesters("上次插屏展示时间：{0}，今天展示插屏次数：{1}，展示插屏上限：{2}，{3}",
                Saved().Model().lastInterAdShowTime, today, rules.cap, Verdict(today < rules.cap));
  return today >= rules.cap;
}

bool IsWithinCdTime(const InterAdData& rules) {
  const engine::DateTime now = engine::DateTime::Now(), last = Saved().Model().lastInterAdShowTime;
  const double seconds = static_cast<double>(now.ticks - last.ticks) / engine::kTicksPerSecond;
  const bool isWithin = seconds <= rules.cd && seconds >= 0;  // negative if the clock was ahead
  LogForTesters("当前时间：{0}，上次插屏展示时间：{1}，时间间隔：{2}s，cd：{3}，{4}", now, last, seconds, rules.cd,
                Verdict(!isWithin));
  return isWithin;
}

bool CheckVipSkipInterAd(const InterAdData& rules) {
  const bool isFree = Saved().Model().noAdsUser || JLAdManager::NoAds();
  const bool hasPaid = Payer::IsIAPPurchasedUser() && rules.vip < 1;
  LogForTesters(isFree    ? "no ads用户，vip:{0}, 未通过检验"
                : hasPaid ? "内购用户，vip:{0}, 未通过检验"
                          : "vip:{0}, 通过检验",
                rules.vip);
  return isFree || hasPaid;
}

// Whether the player is far enough for ads. `early` lowers the required level, so that an ad is loaded in time.
bool IsFarEnough(int level, int chapter, int early) {
  const auto& strategy = Saved().Model().strategy;
  return strategy && level >= strategy->level - early && chapter >= strategy->chapter &&
         UserLTManager::LT() >= strategy->active_day;
}

// ---- the server

void CheckInterAdRequest(int level, int chapter) {
  if (IsFarEnough(level, chapter, 1) && InterAdUtils::CouldRequestAd()) JLAdManager::Instance().Interstitials().Load();
}

void RequestInterAdConfig(int level, int chapter) {
  constexpr Retry kTwiceMore{2, 2};
  const auto accepts = [](const NetResponse<InterAdData>& reply) { return reply.IsSucceed(); };
  const auto take = [=](const NetResponse<InterAdData>& reply) {
    *asked = Asked::Answered;
    if (const auto& rules = reply.data) {
      LogForTesters("inter-ad/config接口请求成功，返回参数[ads={0}, cd={1}, cap={2}, vip={3}]", rules->ads, rules->cd,
                    rules->cap, rules->vip);
    }
    Saved().Model().info = reply.data;
    Saved().Save();
    CheckInterAdRequest(level, chapter);
  };
  const auto fail = [=](const std::string& error) {
    *asked = Asked::Not;
    LogForTesters("inter-ad/config接口请求失败");
    CheckInterAdRequest(level, chapter);
    engine::Log::Info("can't get the rules for ads in pauses: " + error);  // no warning: many games have no server
  };
  *asked = Asked::Now;
  NetManager::Instance()
      .PostWD<InterAdData>("/a/vx/open/inter-ad/config", NetRequest(), kTwiceMore, accepts)
      .Then(take)
      .Fail(fail);
}

}  // namespace

bool InterAdUtils::CouldShowAd() {
  LogForTesters("检查插屏广告展示条件");
  const auto& rules = Saved().Model().info;
  return rules && IsInterAdSwitchOpen(*rules) && !IsInterAdShowTimesReachLimit(*rules) && !IsWithinCdTime(*rules) &&
         !CheckVipSkipInterAd(*rules);
}

bool InterAdUtils::CouldRequestAd() {
  LogForTesters("检查插屏广告请求条件");
  const auto& rules = Saved().Model().info;
  return rules && IsInterAdSwitchOpen(*rules) && !IsInterAdShowTimesReachLimit(*rules) && !CheckVipSkipInterAd(*rules);
}

void InterAdUtils::OnInterAdShown() {
  InterAdModel& model = Saved().Model();
  model.interAdShowTimesToday = ShownToday() + 1;
  model.lastInterAdShowTime = engine::DateTime::Now();
  Saved().Save();
}

void InterAdUtils::CheckInterAdConfig(int level, int chapter) {
  if (*asked == Asked::Answered) return LogForTesters("触发inter-ad/config请求时机，但已经请求过了");
  const auto& strategy = Saved().Model().strategy;
  if (*asked == Asked::Now || !strategy) return;
  LogForTesters(
      "触发inter-ad/config请求时机，当前关卡：{0}，所需关卡：{1}，当前章节：{2}, 所需章节：{3}, "
      "当前激活天数：{4}, 所需激活天数：{5}",
      level, strategy->level - 1, chapter, strategy->chapter, UserLTManager::LT(), strategy->active_day);
  if (IsFarEnough(level, chapter, 1)) RequestInterAdConfig(level, chapter);
}

void InterAdUtils::Show3MatchLevelSuccessAd(int level, int chapter) {
  if (IsFarEnough(level, chapter, 0) && CouldShowAd()) {
    JLAdManager::Instance().Interstitials().Show(AdsTuKey::kFinishNextNew);
  }
}

}  // namespace game
