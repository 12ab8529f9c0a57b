#include "game/scenes/ProcedureBase.h"

#include "engine/base/run/PerRun.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/core/GameEntry.h"
#include "game/scenes/ProcedureChangeScene.h"

namespace game {
namespace {

engine::PerRun<ProcedureBase*> last;

}  // namespace

void ProcedureBase::SwitchScene(const std::string& sceneKey, const SceneChange& change) {
  framework::ProcedureComponent& procedures = GameEntry::Procedure();
  auto* way = procedures.Get<ProcedureChangeScene>();
  // There is no other scene when a form is shown alone with --form
  if (way && !procedures.Current<ProcedureChangeScene>()) way->Begin(sceneKey, change);
}

const SceneChange& ProcedureBase::Arrival() {
  static const SceneChange none;
  const auto* change = GameEntry::Procedure().Get<ProcedureChangeScene>();
  return change ? change->Change() : none;
}

void ProcedureBase::ArriveAgain() {
  if (auto* way = GameEntry::Procedure().Get<ProcedureChangeScene>()) way->ArriveAgain();
}

ProcedureBase* ProcedureBase::LastProcedure() {
  return *last;
}

void ProcedureBase::OnLeave(framework::StateMachine&, bool) {
  *last = this;
}

}  // namespace game
