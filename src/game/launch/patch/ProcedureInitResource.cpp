#include "game/launch/patch/ProcedureInitResource.h"

#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/patch/ResBundleInfoManager.h"

namespace game {
namespace {

/// Names all bundles, one a line. Newer ones are downloaded like a bundle.
constexpr auto kRelations = "AssetsRelation";

bool UsesShipped(const std::string& bundle) {
  return ResBundleInfoManager::Instance().UsesShipped(bundle);
}

}  // namespace

void ProcedureInitResource::OnEnter(framework::StateMachine&) {
  ready_ = false;
  framework::ResourceComponent& resources = GameEntry::Resource();
  const std::string& folder = UsesShipped(kRelations) ? resources.ReadOnlyPath() : resources.ReadWritePath();
  resources.InitResources(folder + "/" + kRelations + ".dat", UsesShipped, [this] { ready_ = true; });
}

void ProcedureInitResource::OnUpdate(framework::StateMachine& machine, float, float) {
  if (ready_) machine.ChangeState<ProcedurePreload>();
}

}  // namespace game
