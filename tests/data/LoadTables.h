#pragma once

#include <string>
#include <string_view>

#include "engine/app/App.h"
#include "framework/data/DataTableComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/Tables.h"

namespace game {

/// Loads all tables of the real game.
inline void LoadTables(engine::App& app) {
  RegisterTables();
  for (std::string_view name : DataTableNames()) {
    const std::string table(name);
    GameEntry::DataTable().Load({RowClassOf(name), table, "", AssetUtility::GetDataTableAsset(table, true, "")});
  }
  app.Step();
}

}  // namespace game
