#include "game/core/services/VibrateManager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/store/Settings.h"
#include "game/core/services/NativeSample.h"

namespace game {
namespace {

constexpr float kPulseSeconds = 0.52f, kOnePulse = 0.53f;

// Reads the switch of the settings page, which the board uses too. Vibration is on by default.
bool IsMuted() {
  const engine::Settings& settings = engine::Settings::Instance();
  return settings.GetBool("Setting.VibrationMuted") || !settings.GetBool("Setting.Vibrated", true);
}

}  // namespace

void VibrateManager::PlayVibrate(float seconds) {
  constexpr float kTooShort = 0.25f;
  if (std::fmod(seconds, kPulseSeconds) < kTooShort) seconds -= kTooShort;
  Begin(std::max(seconds, kPulseSeconds));
}

void VibrateManager::PlayVibrateLoop() {
  Begin(std::numeric_limits<float>::infinity());
}

void VibrateManager::PlayOnce() {
  Begin(kOnePulse);
}

void VibrateManager::PlayOnceIfNotPlaying() {
  if (!vibrating_) PlayOnce();
}

void VibrateManager::Begin(float seconds) {
  vibrating_ = true;
  remaining_ = seconds;
  untilPulse_ = 0;
}

void VibrateManager::OnFrame(float seconds) {
  if (!vibrating_) return;
  if (untilPulse_ > 0) {
    untilPulse_ -= seconds;
  } else if (remaining_ < kPulseSeconds) {
    StopVibrate();
  } else {
    untilPulse_ = kPulseSeconds;
    remaining_ -= kPulseSeconds;
    NativeSample::Vibrate(500, 10);
  }
}

void VibrateManager::ViberateStronglyOnce() {
  if (!IsMuted()) NativeSample::Vibrate(100, 50);
}

void VibrateManager::ViberateWeaklyOnce() {
  constexpr double kWeakSeconds = 0.3;
  const double now = engine::Clock::Instance().RealTime();
  if (IsMuted() || now < weakAgain_) return;
  weakAgain_ = now + kWeakSeconds;
  engine::Log::Info("弱震");  // "a weak vibration"
  NativeSample::Vibrate(100, 10);
}

}  // namespace game
