#pragma once

#include "game/core/services/MonoSingleton.h"

namespace game {

class FloatGiftUI;

/// Sends a gift balloon across the counter every few minutes. The countdown runs on every page and is saved; the
/// balloon appears once the player is at the counter and allowed to get one.
class FloatGiftManager : public MonoSingleton<FloatGiftManager> {
 public:
  /// Sets the balloon to show, which belongs to the counter's screen.
  void SetScreen(FloatGiftUI& screen);
  /// Called when the player enters and leaves the counter.
  void Init() { isInGame_ = true; }
  void UnInit() { isInGame_ = false; }
  /// For testers: sets the seconds until the next balloon.
  static void SetInterTime(int seconds);

  void OnFrame(float seconds) override;

 private:
  static bool CheckOpen();
  void StartFloat();

  engine::Ref<FloatGiftUI> screen_;
  bool isInGame_ = false;
  double sinceStep_ = 0;
};

}  // namespace game
