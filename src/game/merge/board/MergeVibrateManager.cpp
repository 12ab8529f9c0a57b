#include "game/merge/board/MergeVibrateManager.h"

#include "engine/base/run/PerRun.h"
#include "engine/store/Settings.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/NativeSample.h"

namespace game {
namespace {

constexpr const char* kSetting = "Setting.Vibrated";

struct Pulse {
  int milliseconds = 50;
};
engine::PerRun<Pulse> pulse;

}  // namespace

bool MergeVibrateManager::IsOn() {
  engine::Settings& settings = engine::Settings::Instance();
  return settings.Has(kSetting) ? settings.GetBool(kSetting) : ABTestHelper::Instance().IsVibractionExp();
}

void MergeVibrateManager::SetVibrate(bool isOn) {
  engine::Settings::Instance().SetBool(kSetting, isOn);
}

void MergeVibrateManager::Vibrate() {
  constexpr int kAmplitude = 51;
  if (IsOn()) NativeSample::Vibrate(pulse->milliseconds, kAmplitude);
}

void MergeVibrateManager::SetDuration(int milliseconds) {
  pulse->milliseconds = milliseconds;
}

}  // namespace game
