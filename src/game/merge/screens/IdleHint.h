#pragma once

#include "game/core/services/EventManager.h"
#include "game/merge/screens/HintAnimation.h"
#include "game/ui/widgets/MergeGuideFinger.h"

namespace game {

/// Hints at one thing to do when a board has been quiet for a while. The hint stays until something changes there, or
/// the player touches an item.
class IdleHint : public engine::Component {
 public:
  /// Boards without a finger only show what can be merged.
  explicit IdleHint(MergeUI& board, MergeGuideFinger* finger = nullptr) : board_(&board), finger_(finger) {}

  /// Ends the hint and waits again.
  void StopMergeTip();

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame(float seconds) override;

 private:
  void OnBoardChanged(engine::Args&) { StopMergeTip(); }
  bool ShowBox();
  bool ShowStorage();

  engine::Ref<MergeUI> board_;
  engine::Ref<MergeGuideFinger> finger_;
  HintAnimation animation_;
  float quietSeconds_ = 0;
  bool tried_ = false;
};

}  // namespace game
