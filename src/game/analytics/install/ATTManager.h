#pragma once

#include <string_view>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// Whether the player lets advertisers follow him: the system asks on some phones, and a yes is rewarded.
class ATTManager : public engine::Singleton<ATTManager> {
 public:
  static constexpr double kFirstSystemWithPrompt = 14.5;
  static constexpr int kCoins = 300;

  /// The player said yes: the reward dialog has so many coins, from "att".
  engine::Signal<int> Rewarded;
  /// The prompt was answered, either way: its guide closes, and the ads may start.
  engine::Signal<> Answered;

  /// Counts the starts of a day.
  void Init();
  /// The system's settings were opened from the game, and the answer is awaited.
  bool GetAttCacheRewardState() const;
  void AddCanydGameToHomeCount();

  /// -1: there was no answer; 3: yes.
  void HandleATTRequestAuthorization(int status);
  void HandleATTRequestAuthorization(std::string_view result);

  // When the guide may show itself

  bool HomeGetAttreward();
  /// Within two days of the registration, if the time matters.
  bool CanGetATTReward(bool needTime) const;
  bool GetTaskShowTimes() const;
  void SetTaskShow();
};

}  // namespace game
