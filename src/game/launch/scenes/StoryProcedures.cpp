#include "game/launch/scenes/StoryProcedures.h"

#include <utility>

#include "engine/scene/Timers.h"
#include "framework/resources/scenes/SceneComponent.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/chapter/line/StoryLineManager.h"
#include "game/core/Moments.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/FindRow.h"
#include "game/dressup/figure/PrefabPoolManager.h"
#include "game/launch/ProcedurePreloadNext.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/SceneProcedures.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/story/StoryManager.h"
#include "game/story/branch/BranchStoryManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using framework::StateMachine;

}  // namespace

void ProcedureStoryBaseScene::OnEnter(StateMachine&) {
  ended_ = false;
  if (IsNone(StoryPath())) return End();
  GameEntry::Scene().Start(LoadStoryPart());
}

// Waits until the scene has been entered, because a story that is still loaded begins at once.
engine::Routine ProcedureStoryBaseScene::LoadStoryPart() {
  co_await engine::NextFrame();
  const std::string path = StoryPath();
  StoryManager::Load(path, [this, path](const framework::AssetRef& story) {
    if (story) loaded_ = AssetUtility::GetAsset(path);
    StoryManager* player = StoryManager::Find();
    if (!player) return End();
    player->Play(story, false, [this] { End(); });
  });
}

void ProcedureStoryBaseScene::StoryEnd() {
  if (std::exchange(ended_, true)) return;
  Leave();
  UnloadStoryAsset();
}

void ProcedureStoryBaseScene::UnloadStoryAsset() {
  constexpr float kSeconds = 3;
  const std::string path = std::exchange(loaded_, "");
  if (path.empty()) return;
  engine::Timers::Instance().After(GameEntry::Scene().Object(), kSeconds,
                                   [path] { AssetLoadHelper::UnloadAsset(path); });
}

void ProcedureStoryBaseScene::End() {
  GameEntry::Scene().Start(EndWhenUncovered());
}

engine::Routine ProcedureStoryBaseScene::EndWhenUncovered() {
  co_await engine::Until([] { return !SceneTransition::Instance().IsLoading(); });
  StoryEnd();
}

void ProcedureStory::OnEnter(StateMachine& machine) {
  User().SetSceneStatus(SceneStatus::Story);
  StoryLineManager& chapters = StoryLineManager::Instance();
  chapters.UpdateRecorder();
  if (const DRStoryTaskDB* next = chapters.NextStoryLineDB()) {
    PrefabPoolManager::Instance().PreloadCharacData(next->Id, [] {});
  }
  ProcedureStoryBaseScene::OnEnter(machine);
}

std::string ProcedureStory::StoryPath() const {
  const DRStoryTaskDB* chapter = StoryLineManager::Instance().CurrentStoryLineDB();
  return chapter ? chapter->StoryAssetsPath : "";
}

void ProcedureStory::Leave() {
  if (StoryLineManager::Instance().IsLastChapter()) User().SetIsReachAllStroyEnd(true);
  Moments::Instance().Run(Moment::ChapterOver);
  User().SetSceneStatus(SceneStatus::DressUp);
  const auto goHome = [](const std::string& scene) { SwitchScene(scene, {.showsChapters = true}); };
  if (ABTestHelper::Instance().TranslationToHome()) {
    SceneTransition::Instance().PerformTransition(SceneKey::DressUp, 0, goHome);
  } else {
    SceneTransition::Instance().PerformBlackTransition(SceneKey::DressUp, 0, goHome);
  }
  Moments::Instance().Run(Moment::ReturningHome);
}

void ProcedureBranchStoryScene::OnEnter(StateMachine& machine) {
  User().SetSceneStatus(SceneStatus::BranchStory);
  ProcedureStoryBaseScene::OnEnter(machine);
}

std::string ProcedureBranchStoryScene::StoryPath() const {
  const DRMBranchStory* chapter = BranchStoryManager::Instance().CurBranchModel();
  return chapter ? chapter->StoryAssetsPath : "";
}

void ProcedureBranchStoryScene::Leave() {
  User().SetSceneStatus(SceneStatus::DressUp);
  Moments::Instance().Run(Moment::SideStoryOver);
  constexpr float kCurtainStays = 0.5f;
  SceneTransition::Instance().PerformTransition(
      SceneKey::DressUp, kCurtainStays, [](const std::string& scene) { SwitchScene(scene); }, SceneTransition::kNoStory,
      [] { Moments::Instance().Run(Moment::HomeFromSideStory); });
}

void ProcedureNoviceStoryScene::OnEnter(StateMachine& machine) {
  CampaignHelper::Instance().Init();
  ProcedureStoryBaseScene::OnEnter(machine);
}

void ProcedureNoviceStoryScene::Leave() {
  Moments::Instance().Run(Moment::FirstStoryOver);
  if (!CampaignHelper::Instance().HasCampaign()) CampaignHelper::Instance().SetDefaultCampaign();
}

void ProcedureNoviceStoryScene::OnUpdate(StateMachine& machine, float, float) {
  if (HasEnded()) machine.ChangeState<ProcedurePreloadNext>();
}

void ProcedureNoviceStoryScene::OnLeave(StateMachine& machine, bool isShutdown) {
  ProcedureBase::OnLeave(machine, isShutdown);
  if (!isShutdown) UIExtension::OpenUIForm(UIFormType::MergeTransitionUI, {}, true);
}

}  // namespace game
