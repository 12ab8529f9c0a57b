#include "game/merge/board/MergeVibrateManager.h"

#include "engine/base/run/PerRun.h"
#include "engine/store/Settings.h"
#include "framework/outside/Outside.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/NativeSample.h"

namespace game {
namespace {

constexpr const char* kSetting = "Setting.Vibrated";

struct Method {
  int duration = 50;  // milliseconds of a pulse
  bool useNative = true;
};
engine::PerRun<Method> method;

}  // namespace

bool MergeVibrateManager::IsOn() {
  engine::Settings& settings = engine::Settings::Instance();
  return settings.Has(kSetting) ? settings.GetBool(kSetting) : ABTestHelper::Instance().IsVibractionExp();
}

void MergeVibrateManager::SetVibrate(bool isOn) {
  engine::Settings::Instance().SetBool(kSetting, isOn);
}

void MergeVibrateManager::Vibrate() {
  constexpr int kAmplitude = 51, kPatternMilliseconds = 20;
  if (!IsOn()) return;
  if (method->useNative) return NativeSample::Vibrate(method->duration, kAmplitude);
  framework::Outside::Instance().Haptics().Pattern({0, kPatternMilliseconds});
}

void MergeVibrateManager::Switch() {
  method->useNative = !method->useNative;
}

void MergeVibrateManager::SetDuration(int milliseconds) {
  method->duration = milliseconds;
}

}  // namespace game
