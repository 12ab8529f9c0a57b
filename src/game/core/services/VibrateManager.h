#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Vibrates the device in pulses. The board uses MergeVibrateManager instead.
class VibrateManager : public MonoSingleton<VibrateManager> {
 public:
  void PlayVibrate(float seconds);
  /// Vibrates until StopVibrate() is called.
  void PlayVibrateLoop();
  void PlayOnce();
  void PlayOnceIfNotPlaying();
  void StopVibrate() { vibrating_ = false; }

  // Single pulses, unless the player has switched vibration off; weak ones at most every 0.3 s
  void ViberateStronglyOnce();
  void ViberateWeaklyOnce();

  void OnFrame(float seconds) override;

 private:
  void Begin(float seconds);

  bool vibrating_ = false;
  float remaining_ = 0, untilPulse_ = 0;  ///< seconds
  double weakAgain_ = 0;                  ///< real time
};

}  // namespace game
