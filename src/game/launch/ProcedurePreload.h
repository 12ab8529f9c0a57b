#pragma once

#include <optional>

#include "game/launch/StartLoads.h"
#include "game/scenes/ProcedureBase.h"

namespace game {

class LaunchPage;

/// Opens the launch page and reads what it and the first change of scene need. New players then see the first story,
/// all others go on to ProcedurePreloadNext.
class ProcedurePreload : public ProcedureBase {
 public:
  /// There is no saved game.
  bool IsNovice() const { return novice_; }
  /// Everything is read, and the first story asked for.
  bool HasPreload() const { return preloaded_; }

  // For the launch page

  /// It is there.
  void BeginGame();
  /// The player may go on.
  void LaunchFinish() { agreed_ = true; }

  /// The launch page comes as early as something has to be waited for.
  void ShowPage();
  /// None while it is not open.
  LaunchPage* Page() const;
  /// It goes when the first scene is there: at once in the dark, otherwise when that can be seen behind it.
  void ClosePage();

  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;
  void OnLeave(framework::StateMachine& machine, bool isShutdown) override;

 private:
  void PreloadStory();
  void GoOn(framework::StateMachine& machine);

  std::optional<StartLoads> loads_;
  int pageId_ = 0;
  bool novice_ = true, preloaded_ = false, agreed_ = false;
};

}  // namespace game
