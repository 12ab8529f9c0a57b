#pragma once

#include <string_view>

#include "engine/base/run/PerRun.h"

namespace game {

/// Permission for ads to track the player. Some phones ask for it, and the player is rewarded for allowing it.
class ATTManager : public engine::Singleton<ATTManager> {
 public:
  static constexpr double kFirstSystemWithPrompt = 14.5;
  /// Coins for allowing tracking.
  static constexpr int kCoins = 300;

  /// Counts today's starts of the game.
  void Init();
  /// True after the game has opened the system settings, until the player returns.
  bool GetAttCacheRewardState() const;
  void AddCanydGameToHomeCount();

  /// Lets the system ask the player. Our devices have no such question, so this only records that it was due.
  static void IOSRequestATTAutorAuthorization();
  /// `status` is -1 if there was no answer and 3 if the player agreed.
  void HandleATTRequestAuthorization(int status);
  /// Takes the answer from the system prompt. Any answer closes the guide dialog and starts the ad service.
  void HandleATTRequestAuthorization(std::string_view result);

  // When the guide dialog may appear

  bool HomeGetAttreward();
  /// False once the player has agreed. With `needTime`, also false later than two days after registration.
  bool CanGetATTReward(bool needTime) const;
  bool GetTaskShowTimes() const;
  void SetTaskShow();
};

}  // namespace game
