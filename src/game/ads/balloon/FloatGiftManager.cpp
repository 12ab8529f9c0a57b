#include "game/ads/balloon/FloatGiftManager.h"

#include "engine/base/run/Clock.h"
#include "engine/base/run/Random.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/balloon/FloatGiftUI.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/testing/TesterValue.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

constexpr TesterValue<int> kNext{"float_gift_next_time"};

int GetInterTime() {
  constexpr int kShortest = 120, kLongest = 199;
  return engine::Random::Instance().Range(kShortest, kLongest + 1);
}

}  // namespace

void FloatGiftManager::SetScreen(FloatGiftUI& screen) {
  screen_ = screen;
}

void FloatGiftManager::SetInterTime(int seconds) {
  kNext.Set(seconds);
}

void FloatGiftManager::OnFrame(float) {
  constexpr int kStep = 3;
  sinceStep_ += engine::Clock::kFixedStep;
  if (sinceStep_ <= kStep) return;
  sinceStep_ = 0;
  const int left = engine::Preferences::Instance().HasKey(kNext.preference) ? kNext.Get() : GetInterTime();
  kNext.Set(left - kStep);
  if (left > 0 || !isInGame_ || !CheckOpen()) return;
  kNext.Set(GetInterTime());
  StartFloat();
}

bool FloatGiftManager::CheckOpen() {
  constexpr int kLevel = 8;
  return !CampaignHelper::Instance().IsSpecialCountry() && !ABTestHelper::Instance().Game140() &&
         !Teaching::Instance().IsInGuide() && User().MergeLevel() >= kLevel && !JLAdManager::BlockAds();
}

void FloatGiftManager::StartFloat() {
  JLAdManager& ads = JLAdManager::Instance();
  if (!ads.HasCachedAds(ADType::Reward)) return ads.PreloadAds();
  if (screen_) screen_->Show();
}

}  // namespace game
