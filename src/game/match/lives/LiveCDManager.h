#pragma once

#include <cstdint>
#include <string>

#include "engine/base/values/Value.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// How the lives of the three-match game grow back, and how long levels cost none.
class LiveCDManager : public MonoSingleton<LiveCDManager> {
 public:
  enum CDType {
    CDTYPE_NONE,        ///< all are there
    CDTYPE_NO_FULL,     ///< the next is on its way
    CDTYPE_NO_CONSUME,  ///< levels cost none for a while, and none grows
  };
  static constexpr int kRefillPeriod = 900;  ///< seconds for each

  /// Begins with what has grown since the last run.
  void CheckCountDownData();

  CDType CountDownType() const { return type_; }
  bool ShowCD() const { return type_ != CDTYPE_NONE; }
  bool IsInNoConsumeStatus() const { return type_ == CDTYPE_NO_CONSUME; }
  /// Until the next one, or until they cost again.
  int64_t SecondsLeft() const;
  /// "12:30"; hours count as minutes.
  static std::string TimeText(int64_t seconds);
  /// Of the time in which levels cost none.
  int64_t GetNoConsumeTime() const { return IsInNoConsumeStatus() ? SecondsLeft() : 0; }

  /// Levels cost no lives for so many seconds, or for longer. Also the level that is being played.
  void StartLifeNotConsumeCountDown(int64_t seconds);
  /// The next one takes its whole time from now on.
  void ResetNoFullCountDown();

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnLivesChanged(engine::Args&);
  void StartIfLacking();
  void CatchUp();
  void BeginFreeTime(int64_t seconds, int64_t since);
  /// What follows on the one that has ended.
  void Next(int64_t end);
  void Begin(CDType type, int64_t seconds, int64_t since);
  void Save() const;

  CDType type_ = CDTYPE_NONE;
  int64_t since_ = 0, length_ = 0;  ///< of what runs now
};

}  // namespace game
