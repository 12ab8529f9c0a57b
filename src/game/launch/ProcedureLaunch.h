#pragma once

#include "game/scenes/ProcedureBase.h"

namespace game {

/// The first procedure: applies the player's settings and finds out where the resources come from.
class ProcedureLaunch : public ProcedureBase {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;

 private:
  void FindResources();

  bool resourcesReady_ = false, checksResources_ = false;
};

}  // namespace game
