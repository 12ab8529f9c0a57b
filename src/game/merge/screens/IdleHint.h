#pragma once

#include "game/core/services/EventManager.h"
#include "game/merge/screens/HintAnimation.h"
#include "game/ui/widgets/MergeGuideFinger.h"

namespace game {

/// Hints at one thing to do at the counter when the player has been idle for a while. The hint ends with the next
/// touch.
class IdleHint : public engine::Component {
 public:
  void Begin(MergeUI& board, MergeGuideFinger& finger);
  /// Ends the current hint. The next one may come when the player is idle again.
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
  HintAnimation animation_;
  bool tried_ = false;
  engine::RoutineHandle showing_;
};

}  // namespace game
