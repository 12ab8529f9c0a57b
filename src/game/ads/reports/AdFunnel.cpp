#include "game/ads/reports/AdFunnel.h"

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Guid.h"
#include "engine/store/Preferences.h"
#include "game/ads/AdsTuKey.h"
#include "game/analytics/Usage.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/testing/DebugLogHelper.h"

namespace game::AdFunnel {
namespace {

using AdsTuKey::AdSpaceOf;
using framework::AdEvent;
using framework::AdFormat;
using framework::AdUnit;

constexpr int kSspId = 20;

constexpr TLog::Text kSpace{"ad_space"}, kTag{"ad_tag"};
constexpr TLog::Number kTu{"tu"}, kType{"type"}, kLoadPos{"load_pos"};
constexpr TLog::TextIfAny kPlatform{"plaform"};

constexpr TLog::Event VxgAdRequest{"vxg_ad_request", TLog::kCommon, kSpace, kTag, kTu};
constexpr TLog::Event VxgAdFill{"vxg_ad_fill",
                                kSpace,
                                kTag,
                                kTu,
                                TLog::Number{"revenue"},
                                TLog::Text{"ad_plat"},
                                TLog::Text{"ad_placement"},
                                TLog::Fixed{"ad_type", "max"},
                                TLog::Fixed{"waterfall_name", ""},
                                TLog::Fixed{"waterfall_test_name", ""}};
constexpr TLog::Event VxgAdShouldShow{"vxg_ad_should_show", TLog::kCommon, kSpace, kTag, kTu};
constexpr TLog::Event VxgAdReload{"vxg_ad_reload", kSpace, kTag, kLoadPos, kTu};
constexpr TLog::Event VxgAdReloadFill{"vxg_ad_reload_fill", kSpace, kTag, kLoadPos, kTu};
constexpr TLog::Event VxgAdNofillShownFail{"vxg_ad_nofill_shown_fail", kSpace, kTag, kLoadPos, kTu, kType};
constexpr TLog::Event VxgAdShown{"vxg_ad_shown", TLog::kCommon, kSpace, kTag, kTu, kType, kPlatform};
constexpr TLog::Event VxgAdClick{"vxg_ad_click", TLog::kCommon, kSpace, kTag, kTu, kPlatform};
constexpr TLog::Event VxgAdClose{"vxg_ad_close", TLog::kCommon, kSpace, kTag, kTu, kPlatform};
constexpr TLog::Event VxgAdReward{"vxg_ad_reward", TLog::kCommon, kSpace, kTag, kTu, kType, kPlatform};

enum RewardStatus { Earned = 3, NotThere };
enum ShowType { AtOnce = 1, AfterWaiting, WithoutAd };

ShowType TypeOf(const Tags& tags) {
  return tags.waitedFor ? AfterWaiting : AtOnce;
}

std::string Describe(const AdEvent& ad, const Tags& tags) {
  return engine::Format(
      "[AdInfo adUnitIdentifier: {0}, networkName: {1}, networkPlacement: {2}, creativeIdentifier: , placement: {3}, "
      "revenue: {4}]",
      ad.unit.id, ad.network, ad.networkPlacement, tags.placement, ad.revenue);
}

// The texts that describe a failure, in both kinds of events.
struct Failure {
  const char *step, *stepNew, *reward, *rewardNew;
};
constexpr Failure kRequesting{"广告请求", "rewardAd_request", "忽略", "ignore"};
constexpr Failure kShowing{"广告展示", "rewardAd_show", "未领奖", "noReward"};
constexpr Failure kGranted{"插屏广告展示", "backupInterShow", "领奖", "getReward"};
constexpr Failure kRefused{"插屏广告展示", "backupInterShow", "未领奖", "noReward"};

void AdFail(const Failure& failure, const Tags& tags, std::string_view unit, std::string_view source,
            std::string_view reason, std::string_view reasonNew) {
  TLog::ThinkingAdFail(tags.placement, unit, source, failure.step, failure.reward, reason);
  TLog::ThinkingAdFailNew(tags.placement, unit, source, failure.stepNew, failure.rewardNew, reasonNew);
}

void SendSsp(Usage::SspStep step, const AdEvent& ad, const Tags& tags) {
  const std::string revenue = engine::ToText(ad.revenue);
  Usage::SendSsp(
      step, AdSpaceOf(ad.unit), kSspId, tags.searchId, ad.unit.id,
      {{"revenue", revenue}, {"ad_plat", ad.network}, {"ad_placement", ad.networkPlacement}, {"ad_type", "max"}});
  // The log line says "click" for every step; testers know it by that name
  DebugLogHelper::LogCommond("vxg_ad_click = revenue: " + revenue);
}

constexpr const char* kDisplays = "AdShownTotalCountInLT";

int Displays() {
  return engine::Preferences::Instance().GetInt(kDisplays);
}

std::string Tenths(double seconds) {
  return engine::Format("{0:F1}", seconds);
}

}  // namespace

void Requested(const AdUnit& unit, Tags& tags) {
  tags.searchId = engine::NewGuid();
  Usage::RecordAdRequest(AdSpaceOf(unit));
  Usage::SendSsp(Usage::SspStep::Request, AdSpaceOf(unit), kSspId, tags.searchId, unit.id);
  VxgAdRequest(unit.id, tags.requestPlacement, AdSpaceOf(unit));
}

void Filled(const AdEvent& ad, const Tags& tags, int failures) {
  SendSsp(Usage::SspStep::Fill, ad, tags);
  TLog::ThinkingAdRequest(ad.unit.id, ad.network, engine::Clock::Instance().UnixMs(), failures);
  VxgAdFill(ad.unit.id, tags.requestPlacement, AdSpaceOf(ad.unit), ad.revenue, ad.network, ad.networkPlacement);
}

void FilledInterstitial(const AdEvent& ad, const Tags& tags) {
  SendSsp(Usage::SspStep::Fill, ad, tags);
}

void RequestFailed(const AdEvent& ad, const Tags& tags, bool playerWaits) {
  TLog::VxgAdRequestFail(tags.requestPlacement, ad.error, playerWaits ? "0" : "1", ad.network, ad.networkPlacement);
  AdFail(kRequesting, tags, ad.unit.id, "max", ad.error, ad.error);
}

void RequestTimedOut(const Tags& tags) {
  TLog::VxgAdRequestFail(tags.requestPlacement, "timeout", "0", "", "");
  AdFail(kRequesting, tags, "null", "max", "超时", "timeout");
}

void Reload(const AdUnit& unit, std::string_view placement, LoadFor why) {
  VxgAdReload(unit.id, placement, why, AdSpaceOf(unit));
}

void ReloadFilled(const AdUnit& unit, std::string_view placement) {
  VxgAdReloadFill(unit.id, placement, LoadFor::Backup, AdSpaceOf(unit));
}

void ShouldShow(const AdUnit& unit, std::string_view placement) {
  Usage::RecordAd(Usage::AdStep::ShouldShow, AdSpaceOf(unit), "eventId");
  VxgAdShouldShow(unit.id, placement, AdSpaceOf(unit));
}

void Displayed(const AdEvent& ad, const Tags& tags) {
  Usage::RecordAd(Usage::AdStep::Shown, AdSpaceOf(ad.unit), "eventId", "placementId");
  SendSsp(Usage::SspStep::Displayed, ad, tags);
  VxgAdShown(ad.unit.id, tags.placement, AdSpaceOf(ad.unit), TypeOf(tags), Describe(ad, tags));
  engine::Preferences::Instance().SetInt(kDisplays, Displays() + 1);
  TLog::ActiveDAdShownT(Displays());
  TLog::AddAdShowCount();
  if (ad.unit.format == AdFormat::Rewarded) {
    TLog::ThinkingAdShow(tags.placement, ad.unit.id, ad.network, ad.revenue);
  }
}

void DisplayFailed(const AdEvent& ad, const Tags& tags, double seconds) {
  TLog::VxgAdShownFail(tags.placement, ad.error, Tenths(seconds), ad.network, ad.networkPlacement);
  AdFail(kShowing, tags, ad.unit.id, ad.network, ad.error, ad.error);
}

void ShownAfter(const Tags& tags, double seconds) {
  TLog::VxgAdShownTime(tags.placement, Tenths(seconds));
}

void Clicked(const AdEvent& ad, const Tags& tags) {
  Usage::RecordAd(Usage::AdStep::Click, AdSpaceOf(ad.unit), "eventId", "placementId");
  SendSsp(Usage::SspStep::Click, ad, tags);
  VxgAdClick(ad.unit.id, tags.placement, AdSpaceOf(ad.unit), Describe(ad, tags));
  TLog::ActiveDAdClickT(Displays());
  TLog::AddAdClickCount();
  if (ad.unit.format == AdFormat::Rewarded) TLog::ThinkingAdClick(tags.placement, ad.unit.id, ad.network);
}

void Rewarded(const AdEvent& ad, const Tags& tags) {
  TLog::VxgAdRewardStatus(Earned, tags.placement);
  VxgAdReward(ad.unit.id, tags.placement, AdSpaceOf(ad.unit), TypeOf(tags), Describe(ad, tags));
}

void Closed(const AdEvent& ad, const Tags& tags) {
  VxgAdClose(ad.unit.id, tags.placement, AdSpaceOf(ad.unit), Describe(ad, tags));
}

void NothingToShow(std::string_view placement, LoadFor tried, NoFill why) {
  const AdUnit& unit = AdsTuKey::kReward;
  VxgAdNofillShownFail(unit.id, placement, tried, AdSpaceOf(unit), why);
}

void NoReward(std::string_view placement) {
  TLog::VxgAdRewardStatus(NotThere, placement);
}

void Fallback(const Tags& tags, bool granted) {
  const AdUnit& unit = AdsTuKey::kReward;
  if (granted) VxgAdReward(unit.id, tags.placement, AdSpaceOf(unit), WithoutAd, "");
  AdFail(granted ? kGranted : kRefused, tags, AdsTuKey::kInterBackup.id, "null", "填充失败", "fill");
}

}  // namespace game::AdFunnel
