#include "game/launch/Procedures.h"

#include "engine/app/Options.h"
#include "framework/flow/BaseComponent.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/resources/ResourceComponent.h"
#include "game/core/GameEntry.h"
#include "game/launch/ProcedureLaunch.h"
#include "game/launch/ProcedurePreload.h"
#include "game/launch/ProcedurePreloadNext.h"
#include "game/launch/patch/ProcedureCheckResources.h"
#include "game/launch/patch/ProcedureInitResource.h"
#include "game/launch/patch/ProcedureUpdateResources.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/scenes/ProcedureChangeScene.h"
#include "game/scenes/SceneProcedures.h"

namespace game {
namespace {

template <class... Procedures>
std::vector<std::shared_ptr<framework::State>> All() {
  return {std::make_shared<Procedures>()...};
}

void LookForNewResources(const std::filesystem::path& content) {
  GameEntry::Base().SetLoadMode(framework::ResourceLoadMode::AssetBundle);
  framework::IResourceManager& resources = GameEntry::Resource().Manager();
  resources.SetResourceMode(framework::ResourceMode::Updatable);
  resources.SetReadOnlyPath((content / "bundles").string());
}

}  // namespace

void BeginProcedures(const engine::Options& options) {
  if (!options.Setting("patches").empty()) LookForNewResources(options.content);
  GameEntry::Procedure().Begin<ProcedureLaunch>(
      All<ProcedureLaunch, ProcedureCheckResources, ProcedureUpdateResources, ProcedureInitResource, ProcedurePreload,
          ProcedurePreloadNext, ProcedureChangeScene, ProcedureDressUpScene, ProcedureMergeScene, ProcedureCandyScene,
          ProcedureChapterFinishScene, ProcedureStory, ProcedureBranchStoryScene, ProcedureNoviceStoryScene>());
}

}  // namespace game
