#include "game/ads/JLAdManager.h"

#include <utility>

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

}  // namespace

JLAdManager::JLAdManager() {
  Facts::Instance().Provide("total_reward_num", RewardAdTimes);
  interstitials_.Closed.Add([this] { rewarded_.Load(); });
}

void JLAdManager::Init() {
  if (std::exchange(started_, true)) return;
  framework::Outside::Instance().Ads().Init([this] {
    interstitials_.Start();
    rewarded_.Start();
  });
}

void JLAdManager::ShowADDebugWindow() {
  Init();
  framework::Ads& service = framework::Outside::Instance().Ads();
  if (service.Initialised()) service.ShowDebugWindow();
}

bool JLAdManager::HasCachedAds(ADType type) const {
  return IsCached(type == ADType::Reward ? AdsTuKey::kReward : AdsTuKey::kInter);
}

void JLAdManager::PreloadAds() {
  constexpr double kDelay = 5;
  engine::Timers::Instance().After(
      framework::Framework::Instance().Object(), kDelay, [this] { rewarded_.Load(); }, engine::TimeKind::Real);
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
