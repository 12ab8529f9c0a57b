#pragma once

#include "game/scenes/ProcedureBase.h"

namespace game {

/// Lays the resource bundles over the content, each in its newer copy: the shipped or the downloaded one. Downloaded
/// ones with which the game does not start are given up.
class ProcedureInitResource : public ProcedureBase {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;

 private:
  void Init();
  /// The downloaded ones lie over the content.
  void Count();

  bool ready_ = false;
};

}  // namespace game
