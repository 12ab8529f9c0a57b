#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

class FloatGiftUI;

/// Now and then a present sails over the counter. The time until the next one runs on everywhere and outlives the run;
/// it comes when the player is there and may have it.
class FloatGiftManager : public MonoSingleton<FloatGiftManager> {
 public:
  /// On which counter it sails.
  void SetScreen(FloatGiftUI& screen);
  /// The player is at the counter, or leaves it.
  void Init() { isInGame_ = true; }
  void UnInit() { isInGame_ = false; }
  /// For testers: in so many seconds.
  static void SetInterTime(int seconds);

  void OnFrame(float seconds) override;

 private:
  static bool CheckOpen();
  void StartFloat();

  engine::Ref<FloatGiftUI> screen_;
  bool isInGame_ = false;
  double t_ = 0;
};

}  // namespace game
