#pragma once

#include <optional>

#include "game/launch/StartupLoader.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

/// Opens the launch page and reads what it and the first change of scene need. New players then see the first story.
/// Everybody else continues with ProcedurePreloadNext.
class ProcedurePreload : public ProcedureBase {
 public:
  /// Whether there is no saved game.
  bool IsNovice() const { return novice_; }
  /// Whether all files are read and the first story is being loaded.
  bool HasPreload() const { return preloaded_; }

  // Called by the launch page

  /// Begins to load, now that the page is open.
  void BeginGame();
  /// Lets the player into the game.
  void LaunchFinish() { agreed_ = true; }

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void PreloadStory();
  void Continue(framework::StateMachine& machine);

  std::optional<StartupLoader> loader_;
  bool novice_ = true, preloaded_ = false, agreed_ = false;
};

}  // namespace game
