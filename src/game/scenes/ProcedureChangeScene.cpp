#include "game/scenes/ProcedureChangeScene.h"

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "framework/data/ConfigComponent.h"
#include "framework/flow/BaseComponent.h"
#include "framework/flow/EntityComponent.h"
#include "framework/forms/SoundComponent.h"
#include "framework/resources/scenes/SceneComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/MainController.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/data/SoundExtension.h"
#include "game/data/rows/StartRows.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/LaunchUI.h"
#include "game/ui/FormQueue.h"
#include "game/ui/flights/FrontParticles.h"

namespace game {
namespace {

using framework::EventKind;
using framework::StateMachine;

template <class Procedure>
void Enter(StateMachine& machine) {
  machine.ChangeState<Procedure>();
}

constexpr struct {
  const char* scene;
  void (*enter)(StateMachine&);
} kProcedures[] = {
    {SceneKey::CandyGame, Enter<ProcedureCandyScene>},
    {SceneKey::DressUp, Enter<ProcedureDressUpScene>},
    {SceneKey::Story, Enter<ProcedureStory>},
    {SceneKey::ChapterFinish, Enter<ProcedureChapterFinishScene>},
    {SceneKey::MergeGame, Enter<ProcedureMergeScene>},
    {SceneKey::BranchStory, Enter<ProcedureBranchStoryScene>},
    {SceneKey::NoviceStory, Enter<ProcedureNoviceStoryScene>},
};

void EnterProcedureOf(int sceneId, StateMachine& machine) {
  for (const auto& [scene, enter] : kProcedures) {
    if (GameEntry::Config().GetInt(scene) == sceneId) return enter(machine);
  }
}

}  // namespace

void ProcedureChangeScene::RequireScenes() {
  for (const auto& [scene, enter] : kProcedures) RequireRow<DRScene>(GameEntry::Config().GetInt(scene));
}

void ProcedureChangeScene::Begin(const std::string& sceneKey, const SceneChange& change) {
  const std::string left = scene_;
  SetTarget(sceneKey);
  change_ = change;
  change_.from = left;
  Machine().ChangeState<ProcedureChangeScene>();
}

void ProcedureChangeScene::SetTarget(const std::string& sceneKey) {
  const int sceneId = GameEntry::Config().GetInt(sceneKey);
  const DRScene& scene = RequireRow<DRScene>(sceneId);
  scene_ = sceneKey;
  sceneId_ = sceneId;
  musicId_ = scene.BackgroundMusicId;
  asset_ = AssetUtility::GetSceneAsset(scene.AssetName);
}

void ProcedureChangeScene::OnEnter(StateMachine&) {
  EventManager::Instance().NotifyEvent(EventId::SceneLoadProgress, {0.0f});
  loaded_ = false;
  events_.Subscribe(EventKind::SceneUnloaded, engine::On<&ProcedureChangeScene::OnUnloaded>(this));
  events_.Subscribe(EventKind::SceneLoaded, engine::On<&ProcedureChangeScene::OnLoaded>(this));
  events_.Subscribe(EventKind::SceneProgress, engine::On<&ProcedureChangeScene::OnProgress>(this));
  events_.Subscribe(EventKind::SceneFailed, engine::On<&ProcedureChangeScene::OnFailed>(this));
  GameEntry::Entity().HideAllLoadedEntities();
  GameEntry::Base().ResetNormalGameSpeed();
  StopOtherMusic();
  FormQueue::Instance().EndScene();
  FrontParticles::EndScene();
  UnloadAll();
  if (!loadsAgain_) Load();
}

void ProcedureChangeScene::OnLeave(StateMachine&, bool) {
  events_.UnSubscribeAll();
}

void ProcedureChangeScene::StopOtherMusic() const {
  constexpr float kFadeSeconds = 1;
  if (musicId_ == MainController::CurrentPlayingMusicID()) return;
  GameEntry::Sound().StopAllLoadingSounds();
  GameEntry::Sound().StopAllLoadedSounds(kFadeSeconds);
  MainController::SetCurrentPlayingMusicID(0);
}

void ProcedureChangeScene::UnloadAll() {
  leaving_ = GameEntry::Scene().LoadedSceneAssetNames();
  loadsAgain_ = engine::Contains(leaving_, asset_);
  for (const std::string& scene : std::vector(leaving_)) GameEntry::Scene().Unload(scene);
}

void ProcedureChangeScene::Load() {
  GameEntry::Scene().Load(asset_, 0, AsUserData());
}

void ProcedureChangeScene::OnUnloaded(const framework::Event& event) {
  std::erase(leaving_, event.asset);
  if (leaving_.empty() && std::exchange(loadsAgain_, false)) Load();
}

void ProcedureChangeScene::OnProgress(const framework::Event& event) {
  if (event.userData == AsUserData()) {
    EventManager::Instance().NotifyEvent(EventId::SceneLoadProgress, {event.progress});
  }
}

void ProcedureChangeScene::OnFailed(const framework::Event& event) {
  if (event.userData != AsUserData()) return;
  engine::Log::Error(engine::Format("Load scene '{0}' failure, error message '{1}'.", event.asset, event.error));
  const std::string failed = asset_;
  SetTarget(SceneKey::DressUp);
  // Home works without its scene, which is only the background of its pages.
  if (asset_ == failed) return OnLoaded(event);
  Load();
}

void ProcedureChangeScene::OnLoaded(const framework::Event& event) {
  if (event.userData != AsUserData()) return;
  if (musicId_ >= 1 && musicId_ != MainController::CurrentPlayingMusicID()) {
    SoundExtension::PlayMusic(musicId_);
    MainController::SetCurrentPlayingMusicID(musicId_);
  }
  loaded_ = true;
  EventManager::Instance().NotifyEvent(EventId::ClearResources, {MainController::CurSceneType()});
}

void ProcedureChangeScene::OnUpdate(StateMachine& machine, float, float) {
  if (!loaded_ || !leaving_.empty()) return;
  const int sceneId = sceneId_;
  LaunchUI::Instance().HideLanuchBg();
  EnterProcedureOf(sceneId, machine);
  MainController::SetCurSceneType(static_cast<SceneType>(sceneId));
  EventManager::Instance().NotifyEvent(EventId::SceneSwitched, {sceneId});
}

}  // namespace game
