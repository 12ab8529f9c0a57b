#include "game/ads/ADHelper.h"

#include "engine/base/text/Format.h"
#include "engine/store/Settings.h"
#include "game/ads/AdsTuKey.h"
#include "game/analytics/events/AdEvents.h"
#include "game/core/testing/DebugLogHelper.h"

namespace game::ADHelper {
namespace {

constexpr const char *kEnd = "AdPersistenceInfo", *kClose = "kAdPersistenceCloseInfo";
constexpr int kRewarded = 1, kInterstitial = 2;

struct AdPersistenceInfo {
  FIELDS((bool, show, false), (int, type, 0), (std::string, platform), (std::string, ad_space), (std::string, ad_tag),
         (int, tu, 0))
};

AdPersistenceInfo Read(const char* record) {
  return engine::Settings::Instance().GetObject<AdPersistenceInfo>(record).value_or(AdPersistenceInfo());
}

// Saves at once, because the game may be closed during the ad.
void Write(const char* record, const AdPersistenceInfo& info) {
  engine::Settings::Instance().SetObject(record, info);
  engine::Settings::Instance().Save();
}

void LogAd(const char* pattern, const AdPersistenceInfo& info) {
  DebugLogHelper::RawLogCommond(engine::Format(pattern, info.type == kRewarded ? "Reward" : "Inter", info.platform));
}

bool SetPlatform(const char* record, const std::string& network) {
  AdPersistenceInfo info = Read(record);
  if (!info.show) return false;
  info.platform = network;
  Write(record, info);
  return true;
}

template <class Event>
void Report(const char* record, const Event& event) {
  const AdPersistenceInfo info = Read(record);
  if (!info.show) return;
  event(info.type, info.platform, info.ad_space, info.ad_tag, info.tu);
  Write(record, {});
}

}  // namespace

void PersistenceAdInfo(const framework::AdUnit& unit, const std::string& placement, Awaited awaited) {
  const int type = unit.format == framework::AdFormat::Rewarded ? kRewarded : kInterstitial;
  const AdPersistenceInfo info{true, type, "none", unit.id, placement, AdsTuKey::MappingTuWithAdUnitId(unit)};
  Write(kEnd, info);
  if (awaited == Awaited::EndAndClose) Write(kClose, info);
}

void OnShowReplacePlatform(const std::string& network) {
  SetPlatform(kClose, network);
  if (SetPlatform(kEnd, network)) LogAd("【AD】OnShow - Type:{0}  Platform:{1}", Read(kEnd));
}

void ClearPersistenceAdInfo(bool success) {
  LogAd(success ? "【AD】ShowSuccess- Type:{0}  Platform:{1}" : "【AD】ShowFail - Type:{0}  Platform:{1}", Read(kEnd));
  Write(kEnd, {});
}

void ClearPersistenceAdInfoClose() {
  Write(kClose, {});
}

void RecoardIfHasPersistence() {
  Report(kEnd, TLog::AdsBlock);
}

void RecoardIfHasPersistenceClose() {
  Report(kClose, TLog::AdsBlockClose);
}

}  // namespace game::ADHelper
