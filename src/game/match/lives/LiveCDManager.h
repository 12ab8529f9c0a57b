#pragma once

#include <cstdint>
#include <string>

#include "engine/base/values/Value.h"
#include "game/core/services/MonoSingleton.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

/// Refills the lives for the three-match levels over time, and knows how long levels are free.
class LiveCDManager : public MonoSingleton<LiveCDManager> {
 public:
  enum CDType {
    CDTYPE_NONE,        ///< the player has all lives
    CDTYPE_NO_FULL,     ///< the next life is on its way
    CDTYPE_NO_CONSUME,  ///< levels cost no lives for a while, and none are refilled
  };

  /// Returns the seconds after which a life is refilled.
  static int RefillPeriod();
  /// Call this at the start of the game. Adds the lives that were refilled since the last run.
  void CheckCountDownData();

  CDType CountDownType() const { return type_; }
  bool ShowCD() const { return type_ != CDTYPE_NONE; }
  bool IsInNoConsumeStatus() const { return type_ == CDTYPE_NO_CONSUME; }
  /// Returns the seconds until the next life, or until levels cost lives again.
  int64_t SecondsLeft() const;
  /// Returns the seconds until the player has all lives, or 0 if none are being refilled.
  int64_t GetFullLiveSpan() const;
  /// Returns whether the player will have all lives by that time.
  bool CheckIfFullLive(sys_seconds time) const;
  /// Formats a time as "12:30". Hours are shown as minutes.
  static std::string TimeText(int64_t seconds);
  /// Returns for how many more seconds levels are free.
  int64_t GetNoConsumeTime() const { return IsInNoConsumeStatus() ? SecondsLeft() : 0; }

  /// Makes levels free for that many seconds, added to any that are left. This includes the level being played.
  void StartLifeNotConsumeCountDown(int64_t seconds);
  /// Restarts the countdown to the next life.
  void ResetNoFullCountDown();
  /// Ends any countdown, without adding a life.
  void ClearCountDownCD();

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnLivesChanged(engine::Args&);
  void StartLifeNotFullCountDown();
  void CatchUp();
  void BeginFreeTime(int64_t seconds, sys_seconds since);
  /// Starts the countdown that follows the one that has ended.
  void Next(sys_seconds end);
  void Begin(CDType type, int64_t seconds, sys_seconds since);
  void Save() const;

  CDType type_ = CDTYPE_NONE;
  sys_seconds since_;   ///< the beginning of the current countdown
  int64_t length_ = 0;  ///< its seconds
};

}  // namespace game
