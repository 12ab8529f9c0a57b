#pragma once

#include <cstdint>
#include <optional>

#include "engine/base/links/Signal.h"
#include "game/core/services/CDManager.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// The home scene: the chapter's character in their room, behind the home page.
class ProcedureDressUpScene : public ProcedureBase {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void OnFormOpened(engine::Args& args);
};

/// The counter scene.
class ProcedureMergeScene : public ProcedureBase {
 public:
  /// Sent every second, with the number of seconds since the last touch.
  engine::Signal<int> Idle;
  engine::Signal<> Touched;

  /// Call this when the curtain is up. Opens the daily challenge if the player was sent here for it, else runs
  /// Moment::CounterUncovered.
  void OnMergeGameStart();

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  static bool CheckOpenDailyChallenge();
  void CountIdle(int64_t);

  std::optional<CDManager::Id> counting_;
  int idleSeconds_ = 0;
};

/// A level of the three-match game.
class ProcedureCandyScene : public ProcedureBase {};

/// The celebration at the end of a chapter.
class ProcedureChapterFinishScene : public ProcedureBase {};

/// Returns whether the player is in the home scene, whatever page is open.
bool IsAtHome();

}  // namespace game
