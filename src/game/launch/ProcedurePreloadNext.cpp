#include "game/launch/ProcedurePreloadNext.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/ui/layout/Layouts.h"
#include "framework/data/DataTableComponent.h"
#include "framework/resources/AssetPaths.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/GameEntry.h"
#include "game/core/Moments.h"
#include "game/core/assets/AssetUtility.h"
#include "game/core/services/EventManager.h"
#include "game/data/Tables.h"
#include "game/data/rows/StartRows.h"
#include "game/dressup/figure/PrefabPoolManager.h"
#include "game/launch/scenes/StoryProcedures.h"
#include "game/player/profile/UserProxy.h"
#include "game/scenes/curtain/Curtain.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr int kScreens[] = {UIFormType::UIMainForm, UIFormType::GlobalToast, UIFormType::TaskDialog};

const UserModel& Player() {
  return User().Model();
}

void DropStartTables() {
  framework::DataTableComponent& tables = GameEntry::DataTable();
  tables.Destroy<DRScene>();
  tables.Destroy<DRUIForm>();
  tables.Destroy<DRABExperience>();
  tables.Destroy<DRSound>();
}

}  // namespace

void ProcedurePreloadNext::OnEnter(framework::StateMachine&) {
  fromFirstStory_ = dynamic_cast<ProcedureNoviceStoryScene*>(LastProcedure()) != nullptr;
  savedGameLoaded_ = agreed_ = preloading_ = roleReady_ = storyReady_ = false;
  LoadTables();
}

void ProcedurePreloadNext::LoadTables() {
  DropStartTables();
  engine::Log::Info("[DTVer] load datatable will use version suffix:" + UserLTManager::GetDataTableVersion());
  tables_.emplace([this] { NotifyProgress(); });
  for (const std::string_view table : DataTableNames()) tables_->LoadDataTable(std::string(table));
}

void ProcedurePreloadNext::NotifyProgress() const {
  constexpr float kTables = 0.8f, kScreensToo = 0.96f, kRoleToo = 0.98f;
  if (!tables_) return;  // the first scene was entered before the character had come
  float progress = kTables * tables_->Progress();
  if (savedGameLoaded_) {
    progress += (kScreensToo - kTables) * (1 - static_cast<float>(screensLeft_) / std::size(kScreens));
  }
  if (roleReady_) progress = kRoleToo;
  if (storyReady_) progress = 1;
  EventManager::Instance().NotifyEvent(EventId::LaunchProgress, {progress});
}

void ProcedurePreloadNext::OnUpdate(framework::StateMachine&, float, float) {
  if (!tables_->Complete()) return;
  if (!savedGameLoaded_) LoadSavedGame();
  if (screensLeft_ > 0) return;
  if (!preloading_) PreloadFirstScene();
  if (fromFirstStory_ || agreed_) EnterFirstScene();
}

void ProcedurePreloadNext::LoadSavedGame() {
  savedGameLoaded_ = true;
  Moments::Instance().Run(Moment::Tables);
  if (fromFirstStory_) CampaignHelper::Instance().RecordMediaSource();
  PreloadScreens();
}

void ProcedurePreloadNext::PreloadScreens() {
  screensLeft_ = static_cast<int>(std::size(kScreens));
  const auto countScreen = [this] {
    --screensLeft_;
    NotifyProgress();
  };
  framework::LoadAssetCallbacks callbacks;
  callbacks.success = [=](const std::string&, const framework::AssetRef& asset, float, const engine::Value&) {
    engine::Layouts::Instance().Find(framework::AssetStem(asset->Name()));
    countScreen();
  };
  callbacks.failure = [=](const std::string&, framework::LoadResourceStatus, const std::string& why,
                          const engine::Value&) {
    engine::Log::Error(why);
    countScreen();
  };
  for (const int screen : kScreens) ResourceExtension::LoadAsset(screen, callbacks);
}

void ProcedurePreloadNext::PreloadFirstScene() {
  preloading_ = true;
  PrefabPoolManager::Instance().PreloadCharacData(std::max(Player().ChapterID, 1), [this] {
    roleReady_ = true;
    NotifyProgress();
  });
  const auto ready = [this] {
    storyReady_ = true;
    NotifyProgress();
  };
  if (Player().status != SceneStatus::Story) return ready();
  PrefabPoolManager::Instance().PreloadStoryPartAsset(Player().ChapterID, ready);
}

void ProcedurePreloadNext::EnterFirstScene() {
  agreed_ = fromFirstStory_ = false;
  if (Player().status != SceneStatus::Story) return SwitchScene(SceneKey::DressUp);
  SceneTransition::Instance().PerformBlackTransition(SceneKey::Story, 0,
                                                     [](const std::string& scene) { SwitchScene(scene); });
}

void ProcedurePreloadNext::OnLeave(framework::StateMachine& machine, bool isShutdown) {
  tables_.reset();
  ProcedureBase::OnLeave(machine, isShutdown);
  if (isShutdown) return;
  Moments::Instance().Run(Moment::FirstScene);
  if (auto* curtain = UIExtension::GetUIForm<Curtain>(UIFormType::MergeTransitionUI)) curtain->RaiseCurtain();
  UIExtension::CloseUIForm(UIFormType::LaunchPage);
}

}  // namespace game
