#pragma once

#include <cstdint>
#include <optional>

#include "engine/base/links/Signal.h"
#include "game/core/services/CDManager.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// At home: the heroine in her room, with the home page before her.
class ProcedureDressUpScene : public ProcedureBase {
 public:
  /// The player has learnt of something new in this visit. Whatever else is new waits for the next one.
  bool HasTaught() const { return hasTaught_; }
  void Teach() { hasTaught_ = true; }

  void OnEnter(framework::StateMachine& machine) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void OnFormOpened(engine::Args& args);

  bool hasTaught_ = false;
};

/// At the counter.
class ProcedureMergeScene : public ProcedureBase {
 public:
  /// Every second: how many of them went by without a touch.
  engine::Signal<int> Idle;
  engine::Signal<> Touched;

  /// The curtain is up: the daily challenge for a player who was sent here for it, for all others whatever waits.
  void Uncovered();

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  static bool CheckOpenDailyChallenge();
  void CountIdle(int64_t);

  std::optional<CDManager::Id> counting_;
  int idleSeconds_ = 0;
};

/// In a level of the three-match game.
class ProcedureCandyScene : public ProcedureBase {};

/// The feast at the end of a chapter.
class ProcedureChapterFinishScene : public ProcedureBase {};

/// The player is there, whatever page is open.
bool IsAtHome();

}  // namespace game
