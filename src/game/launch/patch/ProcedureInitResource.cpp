#include "game/launch/patch/ProcedureInitResource.h"

#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/patch/ResBundleInfoManager.h"

namespace game {
namespace {

bool UsesShipped(const std::string& bundle) {
  return ResBundleInfoManager::Instance().UsesShipped(bundle);
}

}  // namespace

void ProcedureInitResource::OnEnter(framework::StateMachine&) {
  ready_ = false;
  Init();
}

void ProcedureInitResource::Init() {
  constexpr auto kRelations = ResBundleInfoManager::kRelations;
  ResBundleInfoManager& bundles = ResBundleInfoManager::Instance();
  framework::IResourceManager& resources = GameEntry::Resource().Manager();
  resources.SetReadWritePath(ResBundleInfoManager::FolderOf(bundles.LocalInfo()).Root().string());
  const std::string& folder = UsesShipped(kRelations) ? resources.ReadOnlyPath() : resources.ReadWritePath();
  resources.InitResources(folder + "/" + kRelations + ".dat", UsesShipped, [this, &bundles](bool whole) {
    ready_ = whole || !bundles.UsesDownloads();
    if (ready_) return;
    // Damaged since they came: the shipped ones serve, and the next start downloads them again.
    bundles.Forget();
    Init();
  });
}

void ProcedureInitResource::OnUpdate(framework::StateMachine& machine, float, float) {
  if (ready_) machine.ChangeState<ProcedurePreload>();
}

}  // namespace game
