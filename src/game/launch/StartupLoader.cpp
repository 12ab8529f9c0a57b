#include "game/launch/StartupLoader.h"

#include "engine/app/App.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/ui/layout/KeyedText.h"
#include "framework/forms/UIComponent.h"
#include "framework/language/LocalizationComponent.h"
#include "framework/resources/Asset.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/AssetTable.h"
#include "game/core/assets/AssetUtility.h"
#include "game/launch/files/DataFiles.h"
#include "game/launch/page/LaunchPage.h"
#include "game/launch/patch/ResBundleInfoManager.h"

namespace game {
namespace {

using framework::EventKind;

constexpr auto kAssetTable = "AssetTable";

std::string Complaint(std::string_view what, std::string_view name, std::string_view asset, std::string_view why) {
  return engine::Format("Can not load {0} '{1}' from '{2}' with error message '{3}'.", what, name, asset, why);
}

// Puts advice in the player's language before the reason, if the texts are loaded. The reason is for whoever helps.
std::string ForPlayer(const std::string& why) {
  constexpr int kInstallAgain = 310003;
  const std::string advice = engine::TextSource::Instance().textOf(kInstallAgain);
  return advice.empty() ? why : advice + '\n' + why;
}

}  // namespace

StartupLoader::StartupLoader(std::function<void()> progressed)
    : progressed_(std::move(progressed)), self_(std::make_shared<StartupLoader*>(this)) {
  Listen(EventKind::ConfigLoaded, EventKind::ConfigFailed, "config");
  Listen(EventKind::TableLoaded, EventKind::TableFailed, "data table");
  Listen(EventKind::DictionaryLoaded, EventKind::DictionaryFailed, "dictionary");
}

void StartupLoader::Listen(EventKind loaded, EventKind failed, const std::string& what) {
  events_.Subscribe(loaded, [this](const framework::Event& event) {
    if (event.userData == self_) Finish();
  });
  events_.Subscribe(failed, [this, what](const framework::Event& event) {
    if (event.userData == self_) FailStart(Complaint(what, event.name, event.asset, event.error));
  });
}

engine::Value StartupLoader::Begin() {
  ++count_;
  return self_;
}

void StartupLoader::Finish() {
  ++done_;
  progressed_();
}

void StartupLoader::LoadConfig(const std::string& name) {
  DataFiles::LoadConfig(name, Begin());
}

void StartupLoader::LoadDataTable(const std::string& name) {
  DataFiles::LoadDataTable(name, Begin());
}

void StartupLoader::LoadDictionary() {
  framework::LocalizationComponent& localization = GameEntry::Localization();
  localization.RemoveAllRawStrings();
  DataFiles::LoadDictionary(DataFiles::DictionaryOf(localization.Language()), Begin());
}

void StartupLoader::LoadAssetTable() {
  const auto fail = [](const std::string& asset, std::string_view why) {
    FailStart(Complaint(kAssetTable, kAssetTable, asset, why));
  };
  framework::LoadAssetCallbacks callbacks;
  callbacks.success = [=, self = std::weak_ptr(self_)](const std::string& name, const framework::AssetRef& asset, float,
                                                       const engine::Value&) {
    try {
      AssetTable::Instance().Init(asset->Bytes());
    } catch (const std::runtime_error& thrown) {
      return fail(name, thrown.what());
    }
    if (const auto here = self.lock()) (*here)->Finish();
  };
  callbacks.failure = [=](const std::string& name, framework::LoadResourceStatus, const std::string& why,
                          const engine::Value&) { fail(name, why); };
  constexpr int kPriority = 50;
  Begin();
  GameEntry::Resource().LoadAsset(AssetUtility::GetAssetTable(), kPriority, std::move(callbacks));
}

void FailStart(const std::string& why) {
  engine::Log::Error(why);
  engine::App& app = engine::App::Instance();
  ResBundleInfoManager& bundles = ResBundleInfoManager::Instance();
  const bool mayBeDownloaded = bundles.UsesDownloads();
  if (mayBeDownloaded) bundles.GiveUp();
  if (app.Options().headless) return app.Fail(why);
  if (mayBeDownloaded) return app.Restart();
  LaunchPage::Open("Toast-1", ForPlayer(why));
}

}  // namespace game
