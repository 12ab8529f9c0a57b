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
  void Reset();
  void OnBoardChanged(engine::Args&) { Reset(); }

  MergeUI& board_;
  HintAnimation animation_;
  float idleSeconds_ = 0;
  bool wasShown_ = false;
};

}  // namespace game
