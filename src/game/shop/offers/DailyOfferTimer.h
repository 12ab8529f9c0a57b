#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

/// When there are daily offers, and that they are new ones in time, wherever the player is.
class DailyOfferTimer : public MonoSingleton<DailyOfferTimer> {
 public:
  /// The player has come far enough; how far depends on the version with which he began.
  static bool IsDailyOfferOpen();
  /// Whenever the home page begins.
  static void StartTimer();

  /// New ones came by themselves, and nobody has told the player yet.
  static bool HasNews();
  static void NewsTold();

  void OnFrame(float seconds) override;

 private:
  void CheckDailyOffer();

  int frames_ = 0;
};

}  // namespace game
