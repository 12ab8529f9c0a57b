#pragma once

#include "game/core/services/EventManager.h"
#include "game/merge/screens/HintAnimation.h"

namespace game {

/// Points out two items that merge when the player has been idle at an event's board for a while.
class EventHint : public engine::Component {
 public:
  explicit EventHint(MergeUI& board) : board_(board) {}

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame(float seconds) override;

 private:
  void Rest();
  void OnBoardChanged(engine::Args&) { Rest(); }

  MergeUI& board_;
  HintAnimation animation_;
  float silence_ = 0;
  bool tried_ = false;
};

}  // namespace game
