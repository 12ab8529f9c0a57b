#include "game/launch/files/DataFiles.h"

#include <utility>

#include "framework/data/DataTableComponent.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/Tables.h"
#include "game/launch/files/CsvConfigHelper.h"
#include "game/launch/files/CsvLocalizationHelper.h"

namespace game {
namespace {

constexpr int kPriority = 100;

}  // namespace

void DataFiles::Prepare() {
  RegisterTables();
  GameEntry::Config().SetHelper(std::make_unique<CsvConfigHelper>());
  GameEntry::Localization().SetHelper(std::make_unique<CsvLocalizationHelper>());
}

void DataFiles::LoadDataTable(const std::string& name, engine::Value userData) {
  const std::string file = AssetUtility::GetDataTableAsset(name, true, UserLTManager::GetDataTableVersion());
  GameEntry::DataTable().Load({RowClassOf(name), name, "", file, kPriority, std::move(userData)});
}

void DataFiles::LoadConfig(const std::string& name, engine::Value userData) {
  const std::string file = AssetUtility::GetConfigAsset(name, false, UserLTManager::GetDataTableVersion());
  GameEntry::Config().Load(name, file, kPriority, std::move(userData));
}

void DataFiles::LoadDictionary(const std::string& name, engine::Value userData) {
  GameEntry::Localization().Load(name, AssetUtility::GetDictionaryAsset(name, false), kPriority, std::move(userData));
}

std::string DataFiles::DictionaryOf(framework::Language language) {
  return "uiText_" + std::string(framework::NameOf(language));
}

}  // namespace game
