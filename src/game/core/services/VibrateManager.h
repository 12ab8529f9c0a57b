#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Makes the phone shake in pulses. The board has its own, finer way.
class VibrateManager : public MonoSingleton<VibrateManager> {
 public:
  void PlayVibrate(float seconds);
  /// Until it is stopped.
  void PlayVibrateLoop();
  /// One pulse.
  void PlayOnce();
  void PlayOnceIfNotPlaying();
  void StopVibrate() { vibrating_ = false; }

  // Single ones, unless the player has switched them off; weak ones not more often than every 0.3 s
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
