#pragma once

#include <memory>
#include <vector>

#include "framework/FrameworkComponent.h"
#include "framework/flow/StateMachine.h"

namespace framework {

/// Owns state machines and updates them once a step.
class FsmComponent : public FrameworkComponent {
 public:
  StateMachine& Create(std::vector<std::shared_ptr<State>> states);
  void Update(float seconds, float realSeconds);
  void OnDestroyed() override { machines_.clear(); }

 private:
  std::vector<std::unique_ptr<StateMachine>> machines_;
};

}  // namespace framework
