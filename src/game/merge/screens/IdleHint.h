#pragma once

#include "game/core/services/EventManager.h"
#include "game/merge/screens/Beckoning.h"
#include "game/ui/widgets/MergeGuideFinger.h"

namespace game {

/// Shows one thing that could be done at the counter to a player who does nothing for a while, and keeps quiet from his
/// next touch on.
class IdleHint : public engine::Component {
 public:
  void Begin(MergeUI& board, MergeGuideFinger& finger);
  /// Whatever it shows. The next silence may bring another one.
  void Stop();

  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnIdle(int seconds);
  void OnBoardChanged(engine::Args&) { Stop(); }

  engine::Routine Show();
  bool ShowBox();
  bool ShowStorage();

  engine::Ref<MergeUI> board_;
  engine::Ref<MergeGuideFinger> finger_;
  Beckoning things_;
  bool tried_ = false;
  engine::RoutineHandle showing_;
};

}  // namespace game
