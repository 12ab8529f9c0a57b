#include "game/ads/JLAdManager.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/scene/Timers.h"
#include "engine/store/Preferences.h"
#include "framework/Framework.h"
#include "framework/outside/Outside.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/player/PlayerHooks.h"

namespace game {
namespace {

constexpr const char *kBlockAds = "block_ad", *kBlockAdCache = "kAdManagerBlockAdCache", *kTimes = "reward_ad_times";

int Stored(const char* name) {
  return engine::Preferences::Instance().GetInt(name);
}
void Store(const char* name, int value) {
  engine::Preferences::Instance().SetInt(name, value);
}

void Log(const std::string& text) {
  engine::Log::Info("[JLAdManager] " + text);
}

void After(double seconds, std::function<void()> action) {
  engine::Timers::Instance().After(framework::Framework::Instance().Object(), seconds, std::move(action),
                                   engine::TimeKind::Real);
}

}  // namespace

JLAdManager::JLAdManager() {
  Facts::Instance().Provide("total_reward_num", RewardAdTimes);
  interstitials_.Closed.Add([this] { rewarded_.Load(); });
}

void JLAdManager::Init() {
  if (std::exchange(started_, true)) return;
  framework::Outside::Instance().Ads().Init([this] {
    engine::Log::Info("Rewarded ad sdk init Done");
    interstitials_.Start();
    rewarded_.Start();
    constexpr auto kAtOnce = "0", kSoon = "1";
    constexpr double kSoonSeconds = 1.5;
    const std::string when = ABTestHelper::Instance().PreLoadAdTime();
    if (when == kAtOnce) PreloadAds();
    if (when == kSoon) After(kSoonSeconds, [this] { PreloadAds(); });
  });
}

void JLAdManager::ShowADDebugWindow() {
  Init();
  framework::Ads& service = framework::Outside::Instance().Ads();
  if (service.Initialised()) service.ShowDebugWindow();
}

bool JLAdManager::HasCachedAds(ADType type) const {
  const bool isReward = type == ADType::Reward, isCached = IsCached(isReward ? AdsTuKey::kReward : AdsTuKey::kInter);
  Log(engine::Format("check {0} Ad cache {1}", isReward ? "Reward" : "FullScreen", isCached));
  return isCached;
}

void JLAdManager::PreloadAds() {
  constexpr double kDelay = 5;
  engine::Log::Info("Rewarded ad preload called.");
  After(kDelay, [this] {
    engine::Log::Info(
        engine::Format("JLAdManager_BackupAd Rewarded ad preload {0}", BlockAdCache() ? "blocked" : "begin"));
    rewarded_.Load();
  });
}

bool JLAdManager::BlockAds() {
  return Stored(kBlockAds) > 0;
}

void JLAdManager::SetBlockAds(bool block) {
  Store(kBlockAds, block);
}

void JLAdManager::UpdateAdBlock() {
  const PlayerHooks& shop = PlayerHooks::Instance();
  SetBlockAds(ABTestHelper::Instance().Game140() && (shop.HasPurchasedAnyProduct() || !shop.IsEndTimeLimit()));
}

bool JLAdManager::BlockAdCache() {
  return Stored(kBlockAdCache) == 1;
}

void JLAdManager::SetBlockAdCache(bool block) {
  Store(kBlockAdCache, block);
}

bool JLAdManager::IsCached(const framework::AdUnit& unit) {
  return !BlockAdCache() && framework::Outside::Instance().AdsFor(unit.format).Ready(unit);
}

bool JLAdManager::NoAds() {
  return PlayerHooks::Instance().NoAdsPurchased();
}

int JLAdManager::RewardAdTimes() {
  return Stored(kTimes);
}

void JLAdManager::SetRewardAdTimes(int times) {
  Store(kTimes, times);
}

}  // namespace game
