/*
 * Creates and owns state machines, and updates those that have a current state, logging errors for
 * each one separately.
 */
#include "framework/flow/FsmComponent.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/TypeName.h"

namespace framework {

StateMachine& FsmComponent::Create(std::vector<std::shared_ptr<State>> states) {
  return *machines_.emplace_back(std::make_unique<StateMachine>(std::move(states)));
}

void FsmComponent::Update(float seconds, float realSeconds) {
  // An update may create another machine and grow the vector, which would invalidate iterators.
  // The index stays good, and the new machine is reached in the same pass.
  for (size_t i = 0; i < machines_.size(); ++i) {
    StateMachine& machine = *machines_[i];
    if (!machine.Current()) continue;
    engine::TryOrLog(engine::TypeName(*machine.Current()) + "::OnUpdate",
                     [&] { machine.Update(seconds, realSeconds); });
  }
}

}  // namespace framework
