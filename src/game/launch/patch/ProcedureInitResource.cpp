#include "game/launch/patch/ProcedureInitResource.h"

#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/Visuals.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/StartupLoader.h"
#include "game/launch/patch/ResBundleInfoManager.h"
#include "game/launch/patch/ResourceTrial.h"
#include "game/scenes/curtain/LaunchUI.h"

namespace game {
namespace {

bool UsesShipped(const std::string& bundle) {
  return ResBundleInfoManager::Instance().CheckIfUseLocalVersion(bundle);
}

}  // namespace

void ProcedureInitResource::OnEnter(framework::StateMachine&) {
  ready_ = false;
  Init();
}

void ProcedureInitResource::Init() {
  constexpr auto kRelations = ResBundleInfoManager::kRelations;
  ResBundleInfoManager& bundles = ResBundleInfoManager::Instance();
  if (bundles.UsesDownloads()) ResourceTrial::Instance().Begin();
  framework::IResourceManager& resources = GameEntry::Resource().Manager();
  resources.SetReadWritePath(ResBundleInfoManager::FolderOf(bundles.LocalInfo()).Root().string());
  const std::string& folder = UsesShipped(kRelations) ? resources.ReadOnlyPath() : resources.ReadWritePath();
  resources.InitResources(folder + "/" + kRelations + ".dat", UsesShipped, [this, &bundles](bool complete) {
    if (!bundles.UsesDownloads()) {
      ready_ = true;
    } else if (complete) {
      ApplyDownloads();
    } else {
      ResourceTrial::DestroyInstance();
      bundles.Discard();  // fall back to the shipped ones
      Init();
    }
  });
}

void ProcedureInitResource::ApplyDownloads() {
  try {
    LaunchUI::Instance().HideLanuchBg();  // it is made of what will be read again
    ReloadVisuals();
    LaunchUI::Instance().ShowLanuchBg();
    ready_ = true;
  } catch (const std::exception& thrown) {
    FailStart(thrown.what());
  }
}

void ProcedureInitResource::OnUpdate(framework::StateMachine& machine, float, float) {
  if (ready_) machine.ChangeState<ProcedurePreload>();
}

}  // namespace game
