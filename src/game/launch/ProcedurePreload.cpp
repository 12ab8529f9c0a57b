#include "game/launch/ProcedurePreload.h"

#include "engine/base/text/Format.h"
#include "engine/store/Settings.h"
#include "framework/Error.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/GameEntry.h"
#include "game/core/Moments.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/AppUtility.h"
#include "game/launch/ProcedurePreloadNext.h"
#include "game/launch/page/LaunchPage.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/player/saving/ProxyManager.h"
#include "game/scenes/ProcedureChangeScene.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/story/StoryManager.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr auto kGroup = "Dialog-0";

// Up to this version, players who had agreed to the rules have a saved game that lacks today's mark.
constexpr int kLastVersionWithoutMark = 209;

void MarkOldPlayers() {
  const int version = UserLTManager::GetActivateVersionInt();
  if (engine::Settings::Instance().GetBool("EULA") && version != -1 && version <= kLastVersionWithoutMark) {
    ProxyManager::Instance().SetHasData(true);
  }
}

// Even complete files may lack a scene that the game needs.
bool HasScenes() {
  try {
    ProcedureChangeScene::RequireScenes();
    return true;
  } catch (const framework::Error& thrown) {
    FailStart(engine::Format("A scene is missing in config 'GlobalConfig' or data table 'Scene': {0}", thrown.what()));
    return false;
  }
}

}  // namespace

void ProcedurePreload::OnEnter(framework::StateMachine&) {
  MarkOldPlayers();
  novice_ = !ProxyManager::Instance().HasData();
  FormQueue::Instance().Add(LaunchPage::Open(kGroup, AsUserData()), UIFormType::LaunchPage);
  Moments::Instance().Run(Moment::LaunchPage);
}

void ProcedurePreload::BeginGame() {
  // For returning players, the second part of the start reads all tables, which is most of the work
  const float share = novice_ ? 1 : 0.3f;
  loader_.emplace(
      [=, this] { EventManager::Instance().NotifyEvent(EventId::LaunchProgress, {share * loader_->Progress()}); });
  loader_->LoadTexts();
  loader_->LoadConfig("GlobalConfig");
  for (const char* table : ProcedurePreloadNext::kStartTables) loader_->LoadDataTable(table);
  loader_->LoadAssetTable();
}

void ProcedurePreload::OnUpdate(framework::StateMachine& machine, float, float) {
  if (!loader_ || !loader_->Complete()) return;
  if (!AppUtility::IsAppInitialized() && !HasScenes()) return loader_.reset();
  AppUtility::SetAppInitialized();
  if (!preloaded_) PreloadStory();
  if (agreed_) Continue(machine);
}

void ProcedurePreload::PreloadStory() {
  preloaded_ = true;
  if (!novice_) return;
  StoryManager::Load(ProcedureNoviceStoryScene::kStory, [](const framework::AssetRef&) {});
}

void ProcedurePreload::Continue(framework::StateMachine& machine) {
  agreed_ = false;
  if (!novice_) return machine.ChangeState<ProcedurePreloadNext>();
  UIExtension::CloseUIForm(UIFormType::LaunchPage);
  SceneTransition::Instance().PerformBlackTransition(SceneKey::NoviceStory, 0,
                                                     [](const std::string& scene) { SwitchScene(scene); });
}

void ProcedurePreload::OnLeave(framework::StateMachine& machine, bool isShutdown) {
  loader_.reset();
  ProcedureBase::OnLeave(machine, isShutdown);
  if (!isShutdown) Moments::Instance().Run(Moment::TermsAccepted);
}

}  // namespace game
