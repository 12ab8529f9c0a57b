/*
 * Runs the procedures as states of a machine that FsmComponent owns, and enters the first one once
 * the scene is ready.
 */
#include "framework/flow/ProcedureComponent.h"

#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/text/TypeName.h"
#include "framework/flow/FsmComponent.h"

namespace framework {

void ProcedureComponent::Create(std::vector<std::shared_ptr<State>> procedures) {
  machine_ = &The<FsmComponent>().Create(std::move(procedures));
}

std::string ProcedureComponent::CurrentName() const {
  return Current() ? engine::TypeName(*Current()) : "";
}

void ProcedureComponent::Update() {
  if (!sceneReady_ || !enterFirst_) return;
  // The pointer is cleared before the call, so an entrance that throws is not tried again on the
  // next step.
  engine::TryOrLog("the first procedure", [&] { std::exchange(enterFirst_, nullptr)(*machine_); });
}

}  // namespace framework
