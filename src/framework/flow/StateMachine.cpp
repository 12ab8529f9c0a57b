/*
 * Drives a fixed set of shared states through init, enter, update, leave and destroy, and stores
 * named values for them.
 */
#include "framework/flow/StateMachine.h"

#include "engine/base/text/TypeName.h"
#include "framework/Error.h"

namespace framework {

StateMachine::StateMachine(std::vector<std::shared_ptr<State>> states) : states_(std::move(states)) {
  for (const auto& state : states_) state->OnInit(*this);
}

StateMachine::~StateMachine() {
  // The current state is left, with the shutdown flag set, before any state is destroyed.
  if (current_) current_->OnLeave(*this, true);
  for (const auto& state : states_) state->OnDestroy(*this);
}

void StateMachine::Update(float seconds, float realSeconds) {
  if (current_) current_->OnUpdate(*this, seconds, realSeconds);
}

void StateMachine::Enter(State* next, const std::type_info& wanted) {
  // Checked first, so a failed change leaves the current state running. During OnLeave the old
  // state is still current; during OnEnter the new one is.
  if (!next) throw Error("There is no state '" + engine::TypeName(wanted) + "'.");
  if (current_) current_->OnLeave(*this, false);
  current_ = next;
  next->OnEnter(*this);
}

const engine::Value& StateMachine::Find(const std::string& name) const {
  // Static, so that the returned reference outlives the call.
  static const engine::Value none;
  const auto found = values_.find(name);
  return found == values_.end() ? none : found->second;
}

}  // namespace framework
