#include "game/ads/reports/AdFunnel.h"

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Guid.h"
#include "engine/base/text/Text.h"
#include "engine/store/Preferences.h"
#include "framework/outside/MakerAdListeners.h"
#include "game/ads/AdsTuKey.h"
#include "game/ads/reports/BackupAdConstants.h"
#include "game/analytics/Usage.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/testing/DebugLogHelper.h"

namespace game::AdFunnel {
namespace {

using AdsTuKey::MappingTuWithAdUnitId;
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
constexpr TLog::Event VxgAdReloadTimeout{"vxg_ad_reload_timeout", TLog::Text{"ad_cache_status"}, kTag, kLoadPos};
constexpr TLog::Event VxgAdNofillShownFail{"vxg_ad_nofill_shown_fail", kSpace, kTag, kLoadPos, kTu, kType};
constexpr TLog::Event VxgAdShown{"vxg_ad_shown", TLog::kCommon, kSpace, kTag, kTu, kType, kPlatform};
constexpr TLog::Event VxgAdClick{"vxg_ad_click", TLog::kCommon, kSpace, kTag, kTu, kPlatform};
constexpr TLog::Event VxgAdClose{"vxg_ad_close", TLog::kCommon, kSpace, kTag, kTu, kPlatform};
constexpr TLog::Event VxgAdReward{"vxg_ad_reward", TLog::kCommon, kSpace, kTag, kTu, kType, kPlatform};

enum RewardStatus { Earned = 3, NotThere };
enum ShowType { AtOnce = 1, AfterWaiting, WithoutAd };

ShowType CurrentType() {
  return BackupAdConstants::GetStatus() == StatusCacheUse ? AtOnce : AfterWaiting;
}

std::string Describe(const AdEvent& ad, const Tags& tags) {
  return framework::AdInfo{.AdUnitIdentifier = ad.unit.id,
                           .NetworkName = ad.network,
                           .NetworkPlacement = ad.networkPlacement,
                           .Placement = tags.placement,
                           .Revenue = ad.revenue}
      .ToString();
}

// Returns the network's name for the place of the ad. One network never tells it.
std::string GetSafeNetworkPlacement(const AdEvent& ad) {
  constexpr auto kSilentNetwork = "bidmachine", kItsPlacement = "bidmachine_all";
  if (!ad.networkPlacement.empty()) return ad.networkPlacement;
  if (engine::Lower(ad.network) == kSilentNetwork) return kItsPlacement;
  engine::Log::Warning("AdInfoExtensions missing network placement for " + ad.network);
  return "";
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

void LogStep(std::string_view record, const AdUnit& unit, std::string_view placement,
             std::string_view number = ", tu = ") {
  engine::Log::Info(engine::Format("{0}, ad_space={1} ,ad_tag={2}{3}{4}", record, unit.id, placement, number,
                                   MappingTuWithAdUnitId(unit)));
}
void LogShown(std::string_view record, const AdUnit& unit, std::string_view placement) {
  LogStep(record, unit, placement, ",tu = ");
}

void SendSsp(Usage::SspStep step, const AdEvent& ad, const Tags& tags, const std::string& placement) {
  const std::string revenue = engine::ToText(ad.revenue);
  const auto id = tags.searchIds.find(ad.unit.format);
  Usage::SendSsp(step, MappingTuWithAdUnitId(ad.unit), kSspId, id == tags.searchIds.end() ? "" : id->second, ad.unit.id,
                 {{"revenue", revenue}, {"ad_plat", ad.network}, {"ad_placement", placement}, {"ad_type", "max"}});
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
  const std::string& searchId = tags.searchIds[unit.format] = engine::NewGuid();
  Usage::RecordAdRequest(MappingTuWithAdUnitId(unit));
  Usage::SendSsp(Usage::SspStep::Request, MappingTuWithAdUnitId(unit), kSspId, searchId, unit.id);
  LogStep("vxg_ad_request", unit, tags.requestPlacement);
  VxgAdRequest(unit.id, tags.requestPlacement, MappingTuWithAdUnitId(unit));
}

void Filled(const AdEvent& ad, const Tags& tags, int failures) {
  SendSsp(Usage::SspStep::Fill, ad, tags, ad.networkPlacement);
  TLog::ThinkingAdRequest(ad.unit.id, ad.network, engine::Clock::Instance().UnixMs(), failures);
  const std::string placement = GetSafeNetworkPlacement(ad);
  engine::Log::Info(engine::Format(
      "vxg_ad_fill revenue={0}, ad_plat={1}, ad_placement={2}, ad_type=max, waterfall_name=, waterfall_test_name=",
      ad.revenue, ad.network, placement));
  VxgAdFill(ad.unit.id, tags.requestPlacement, MappingTuWithAdUnitId(ad.unit), ad.revenue, ad.network, placement);
}

void FilledInterstitial(const AdEvent& ad, const Tags& tags) {
  SendSsp(Usage::SspStep::Fill, ad, tags, GetSafeNetworkPlacement(ad));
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
  LogStep("vxg_ad_reload", unit, placement);
  VxgAdReload(unit.id, placement, why, MappingTuWithAdUnitId(unit));
}

void ReloadFilled(const AdUnit& unit, std::string_view placement) {
  VxgAdReloadFill(unit.id, placement, LoadFor::Backup, MappingTuWithAdUnitId(unit));
}

void ReloadTimedOut(std::string_view cached, std::string_view placement) {
  VxgAdReloadTimeout(cached, placement, LoadFor::Backup);
}

void ShouldShow(const AdUnit& unit, std::string_view placement) {
  Usage::RecordAd(Usage::AdStep::ShouldShow, MappingTuWithAdUnitId(unit), "eventId");
  LogStep("vxg_ad_should_show", unit, placement);
  VxgAdShouldShow(unit.id, placement, MappingTuWithAdUnitId(unit));
}

void Displayed(const AdEvent& ad, const Tags& tags) {
  Usage::RecordAd(Usage::AdStep::Shown, MappingTuWithAdUnitId(ad.unit), "eventId", "placementId");
  SendSsp(Usage::SspStep::Displayed, ad, tags, ad.networkPlacement);
  LogShown("vxg_ad_shown", ad.unit, tags.placement);
  VxgAdShown(ad.unit.id, tags.placement, MappingTuWithAdUnitId(ad.unit), CurrentType(), Describe(ad, tags));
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
  Usage::RecordAd(Usage::AdStep::Click, MappingTuWithAdUnitId(ad.unit), "eventId", "placementId");
  SendSsp(Usage::SspStep::Click, ad, tags, ad.networkPlacement);
  LogShown("vxg_ad_click", ad.unit, tags.placement);
  VxgAdClick(ad.unit.id, tags.placement, MappingTuWithAdUnitId(ad.unit), Describe(ad, tags));
  TLog::ActiveDAdClickT(Displays());
  TLog::AddAdClickCount();
  if (ad.unit.format == AdFormat::Rewarded) TLog::ThinkingAdClick(tags.placement, ad.unit.id, ad.network);
}

void Rewarded(const AdEvent& ad, const Tags& tags) {
  TLog::VxgAdRewardStatus(Earned, tags.placement);
  LogShown("vxg_ad_reward", ad.unit, tags.placement);
  VxgAdReward(ad.unit.id, tags.placement, MappingTuWithAdUnitId(ad.unit), CurrentType(), Describe(ad, tags));
}

void Closed(const AdEvent& ad, const Tags& tags) {
  LogShown("vxg_ad_close", ad.unit, tags.placement);
  VxgAdClose(ad.unit.id, tags.placement, MappingTuWithAdUnitId(ad.unit), Describe(ad, tags));
}

void NothingToShow(std::string_view placement, LoadFor tried, NoFill why) {
  const AdUnit& unit = AdsTuKey::kReward;
  VxgAdNofillShownFail(unit.id, placement, tried, MappingTuWithAdUnitId(unit), why);
}

void NoReward(std::string_view placement) {
  TLog::VxgAdRewardStatus(NotThere, placement);
}

void Fallback(const Tags& tags, bool granted) {
  const AdUnit& unit = AdsTuKey::kReward;
  if (granted) VxgAdReward(unit.id, tags.placement, MappingTuWithAdUnitId(unit), WithoutAd, "");
  AdFail(granted ? kGranted : kRefused, tags, AdsTuKey::kInterBackup.id, "null", "填充失败", "fill");
}

}  // namespace game::AdFunnel
