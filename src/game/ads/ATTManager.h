#pragma once

#include <string_view>

#include "engine/base/run/PerRun.h"

namespace game {

/// Whether the player lets advertisers follow him: the system asks on some phones, and a yes is rewarded.
class ATTManager : public engine::Singleton<ATTManager> {
 public:
  static constexpr double kFirstSystemWithPrompt = 14.5;
  /// For a yes.
  static constexpr int kCoins = 300;

  /// Counts the starts of a day.
  void Init();
  /// The system's settings were opened from the game, and the answer is awaited.
  bool GetAttCacheRewardState() const;
  void AddCanydGameToHomeCount();

  /// -1: there was no answer; 3: yes.
  void HandleATTRequestAuthorization(int status);
  /// What the prompt itself says. With any answer its guide closes, and the ads may start.
  void HandleATTRequestAuthorization(std::string_view result);

  // When the guide may show itself

  bool HomeGetAttreward();
  /// Within two days of the registration, if the time matters.
  bool CanGetATTReward(bool needTime) const;
  bool GetTaskShowTimes() const;
  void SetTaskShow();
};

}  // namespace game
