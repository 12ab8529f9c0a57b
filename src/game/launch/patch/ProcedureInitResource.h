#pragma once

#include "game/scenes/ProcedureBase.h"

namespace game {

/// Lays the resource bundles over the content, using the newer copy of each, shipped or downloaded. If the game doesn't
/// start with the downloaded ones, they are discarded.
class ProcedureInitResource : public ProcedureBase {
 public:
  void OnEnter(framework::StateMachine& machine) override;
  void OnUpdate(framework::StateMachine& machine, float seconds, float realSeconds) override;

 private:
  void Init();
  /// Lets the downloaded bundles take effect, now that they lie over the content.
  void ApplyDownloads();

  bool ready_ = false;
};

}  // namespace game
