#include "game/launch/files/DataFiles.h"

#include <utility>

#include "engine/base/text/Text.h"
#include "framework/data/DataTableComponent.h"
#include "framework/data/TableClasses.h"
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

void DataFiles::LoadDataTable(const std::string& name, engine::Value userData, bool fromBytes) {
  const std::vector<std::string> parts = engine::Split(name, '_');
  const std::string rowClass = RowClassOf(parts.front());
  if (parts.size() > 2 || !framework::TableClasses::Instance().Find(rowClass)) return;
  const std::string file = AssetUtility::GetDataTableAsset(name, fromBytes, UserLTManager::GetDataTableVersion());
  GameEntry::DataTable().Load(
      {rowClass, name, parts.size() == 2 ? parts[1] : "", file, kPriority, std::move(userData)});
}

void DataFiles::LoadConfig(const std::string& name, engine::Value userData, bool fromBytes) {
  if (name.empty()) return;
  const std::string file = AssetUtility::GetConfigAsset(name, fromBytes, UserLTManager::GetDataTableVersion());
  GameEntry::Config().Load(name, file, kPriority, std::move(userData));
}

void DataFiles::LoadDictionary(const std::string& name, engine::Value userData, bool fromBytes) {
  if (name.empty()) return;
  const std::string file = AssetUtility::GetDictionaryAsset(name, fromBytes);
  GameEntry::Localization().Load(name, file, kPriority, std::move(userData));
}

std::string DataFiles::DictionaryOf(framework::Language language) {
  return "uiText_" + std::string(framework::NameOf(language));
}

}  // namespace game
