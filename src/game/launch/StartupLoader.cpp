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

// Puts advice in the player's language before the reason, if the texts are loaded. The reason is for whoever helps.
std::string ForPlayer(const std::string& why) {
  constexpr int kInstallAgain = 310003;
  const std::string advice = engine::TextSource::Instance().textOf(kInstallAgain);
  return advice.empty() ? why : advice + '\n' + why;
}

}  // namespace

StartupLoader::StartupLoader(std::function<void()> progressed) : progressed_(std::move(progressed)) {
  Preload();
}

void StartupLoader::OnFailed(const std::string& message) {
  FailStart(message);
}

float StartupLoader::Progress() const {
  return CountRequested() == 0 ? 0 : static_cast<float>(CountLoaded()) / static_cast<float>(CountRequested());
}

void StartupLoader::LoadTexts() {
  framework::LocalizationComponent& localization = GameEntry::Localization();
  localization.RemoveAllRawStrings();
  LoadDictionary(DataFiles::DictionaryOf(localization.Language()));
}

void StartupLoader::LoadAssetTable() {
  static constexpr auto kAssetTable = "AssetTable";
  const auto fail = [](const std::string& asset, std::string_view why) {
    FailStart(engine::Format("Can not load {0} '{0}' from '{1}' with error message '{2}'.", kAssetTable, asset, why));
  };
  framework::LoadAssetCallbacks callbacks;
  callbacks.success = [=, self = Self()](const std::string& name, const framework::AssetRef& asset, float,
                                         const engine::Value&) {
    try {
      AssetTableXMLProvider::Init(asset->Bytes());
    } catch (const std::runtime_error& thrown) {
      return fail(name, thrown.what());
    }
    if (const auto here = self.lock()) static_cast<StartupLoader*>(*here)->Finish(kAssetTable);
  };
  callbacks.failure = [=](const std::string& name, framework::LoadResourceStatus, const std::string& why,
                          const engine::Value&) { fail(name, why); };
  constexpr int kPriority = 50;
  Begin(kAssetTable);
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
