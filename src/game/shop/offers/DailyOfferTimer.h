#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

/// Renews the daily offers when their time is over, wherever the player is.
class DailyOfferTimer : public MonoSingleton<DailyOfferTimer> {
 public:
  /// Whether the player has come far enough for daily offers. How far that is depends on the version with which they
  /// began.
  static bool IsDailyOfferOpen();
  /// Called whenever the home page begins.
  static void StartTimer();

  /// Whether there are new offers that the player has not been told about.
  static bool HasNewOffers();
  static void MarkNewOffersSeen();

  void OnFrame(float seconds) override;

 private:
  void CheckDailyOffer();

  int frames_ = 0;
};

}  // namespace game
