#include "game/launch/patch/ProcedureInitResource.h"

#include "engine/app/App.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/Looks.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/ProcedurePreloadNext.h"
#include "game/launch/StartLoads.h"
#include "game/launch/patch/ResBundleInfoManager.h"

namespace game {
namespace {

bool UsesShipped(const std::string& bundle) {
  return ResBundleInfoManager::Instance().UsesShipped(bundle);
}

bool Loads() {
  const framework::ProcedureComponent& procedures = GameEntry::Procedure();
  const auto* first = procedures.Current<ProcedurePreload>();
  return first ? !first->HasPreload() : procedures.Current<ProcedurePreloadNext>() != nullptr;
}

/// Whoever closes the game while it still loads has waited for too long.
void EndTrialWithGame() {
  if (!Loads()) ResBundleInfoManager::Instance().EndTrial();
}

}  // namespace

void ProcedureInitResource::OnEnter(framework::StateMachine&) {
  ready_ = false;
  Init();
}

void ProcedureInitResource::Init() {
  constexpr auto kRelations = ResBundleInfoManager::kRelations;
  ResBundleInfoManager& bundles = ResBundleInfoManager::Instance();
  if (bundles.UsesDownloads()) bundles.BeginTrial();
  framework::IResourceManager& resources = GameEntry::Resource().Manager();
  resources.SetReadWritePath(ResBundleInfoManager::FolderOf(bundles.LocalInfo()).Root().string());
  const std::string& folder = UsesShipped(kRelations) ? resources.ReadOnlyPath() : resources.ReadWritePath();
  resources.InitResources(folder + "/" + kRelations + ".dat", UsesShipped, [this, &bundles](bool whole) {
    if (!bundles.UsesDownloads()) {
      ready_ = true;
    } else if (whole) {
      Count();
    } else {
      bundles.Discard();  // the shipped ones serve
      Init();
    }
  });
}

void ProcedureInitResource::Count() {
  engine::App::Instance().Quitting.Add(EndTrialWithGame);
  try {
    RenewLooks();
    ready_ = true;
  } catch (const std::exception& thrown) {
    FailStart(thrown.what());
  }
}

void ProcedureInitResource::OnUpdate(framework::StateMachine& machine, float, float) {
  if (ready_) machine.ChangeState<ProcedurePreload>();
}

}  // namespace game
