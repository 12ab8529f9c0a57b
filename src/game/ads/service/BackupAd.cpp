/*
 * Loads and shows a single ad unit on request and tells the caller how the load ended. Load()
 * stores two callbacks and sets a flag; the service's loaded or failed event for this unit then
 * clears both and calls the one that fits. The listeners join the service in the constructor and
 * leave it in Disconnect(), which the destructor runs too.
 */
#include "game/ads/service/BackupAd.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "framework/outside/Outside.h"

namespace game {
namespace {

framework::Ads& ServiceOf(const framework::AdUnit& unit) {
  return framework::Outside::Instance().AdsFor(unit.format);
}

}  // namespace

BackupAd::BackupAd(framework::AdUnit unit, const char* tag, const char* kind)
    : unit_(std::move(unit)), tag_(tag), kind_(kind) {
  ServiceOf(unit_).Loaded.Add(engine::On<&BackupAd::OnLoaded>(this));
  ServiceOf(unit_).LoadFailed.Add(engine::On<&BackupAd::OnLoadFailed>(this));
}

// At the end of the game, the ad service may be gone already.
BackupAd::~BackupAd() {
  if (framework::Outside::HasInstance()) Disconnect();
}

void BackupAd::Disconnect() {
  ServiceOf(unit_).Loaded.Remove(engine::On<&BackupAd::OnLoaded>(this));
  ServiceOf(unit_).LoadFailed.Remove(engine::On<&BackupAd::OnLoadFailed>(this));
  successCallback_ = nullptr;
  failCallbacks_ = nullptr;
}

void BackupAd::Log(const std::string& what) const {
  engine::Log::Info(std::string(tag_) + " " + what);
}

bool BackupAd::IsReady() const {
  return ServiceOf(unit_).Ready(unit_);
}

void BackupAd::Load(AdLoadSuccess onSuccess, AdLoadFail onFail) {
  if (isLoading_) {
    Log(engine::Format("{0} ad is already loading", kind_));
    // Only the new caller is told. The request already waiting keeps its callbacks and still gets
    // its own answer.
    if (onFail) onFail(unit_.id, 0);
  } else if (IsReady()) {
    Log(engine::Format("{0} ad is already loaded", kind_));
    if (onSuccess) onSuccess(unit_.id);
  } else {
    Log(engine::Format("Loading {0} ad {1}", kind_, unit_.id));
    // Callbacks and flag are in place before the service is asked, so an event raised during that
    // call would find them.
    successCallback_ = std::move(onSuccess);
    failCallbacks_ = std::move(onFail);
    isLoading_ = true;
    ServiceOf(unit_).Load(unit_);
  }
}

void BackupAd::Show() const {
  if (!IsReady()) return Log(engine::Format("{0} ad is not ready", kind_));
  ServiceOf(unit_).Show(unit_, "");
}

void BackupAd::OnLoaded(const framework::AdEvent& ad) {
  // The signal also carries the events of other units, which must not end this request.
  if (ad.unit != unit_) return;
  Log(engine::Format("{0} ad loaded {1}", kind_, unit_.id));
  isLoading_ = false;
  failCallbacks_ = nullptr;
  // The callback is taken out of its field before it runs, so it may call Load() again without its
  // new callbacks being wiped.
  if (const auto call = std::exchange(successCallback_, nullptr)) call(unit_.id);
}

void BackupAd::OnLoadFailed(const framework::AdEvent& ad) {
  if (ad.unit != unit_) return;
  Log(unit_.format == framework::AdFormat::Rewarded
          ? engine::Format("Rewarded ad {0} failed to load with error code: {1}", unit_.id, ad.errorCode)
          : engine::Format("Interstitial ad failed to load {0}", unit_.id));
  isLoading_ = false;
  successCallback_ = nullptr;
  if (const auto call = std::exchange(failCallbacks_, nullptr)) call(unit_.id, ad.errorCode);
}

}  // namespace game
