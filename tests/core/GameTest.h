/*
 * Base fixture that builds the app in a scene of its own, after registering the tables. Derived
 * fixtures then load rows and assets and move time, either by frames with Wait or by the wall
 * clock with PassSeconds.
 */
#pragma once

#include <gmock/gmock.h>

#include "engine/base/run/Clock.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/TypeName.h"
#include "framework/FrameworkFixture.h"
#include "game/core/assets/AssetTable.h"
#include "game/core/assets/AssetUtility.h"
#include "game/data/FindRow.h"
#include "game/data/Tables.h"
#include "game/launch/WholeApp.h"
#include "support/ContentFiles.h"

namespace game {

/// A game that has only the tables and screens written by the test.
class GameTest : public FrameworkTest {
 protected:
  GameTest() {
    RegisterTables();
    engine::World::Instance().AddScene("Start").AddChild("WholeApp").Add<WholeApp>();
  }

  template <framework::TableRow Row>
  static void LoadTable(const std::vector<Row>& rows) {
    const std::string rowClass = "VXGame." + engine::TypeName(typeid(Row));
    // The table's name is what follows "DR" in the class name: DRUIForm gives "UIForm". Row types
    // therefore need "DR" in their names.
    const std::string name = rowClass.substr(rowClass.find("DR") + 2);
    framework::DataTable<Row> table(rowClass);
    for (const Row& row : rows) table.AddRow([&](void* made) { *static_cast<Row*>(made) = row; });
    // The rows are written in binary form as content and loaded from there, as a table file would
    // be.
    PutContent({{"DataTables/" + name + ".bytes", table.ToBinary()}});
    GameEntry::DataTable().Load({rowClass, name, "", AssetUtility::GetDataTableAsset(name, true, "")});
  }
  /// Adds one asset for each id: "layouts/NAME.prefab" or "sounds/NAME.ogg".
  static void AddAssets(const std::vector<std::pair<int, std::string>>& names, const std::string& kind,
                        const std::string& extension) {
    std::string text = "<AssetTable>\n";
    for (const auto& [id, name] : names) {
      text +=
          engine::Format("<AssetInfo AID=\"{0}\" NWE=\"{1}\" RPA=\"Assets/GameMain/Resources/{2}\" EXT=\"{3}\" />\n",
                         id, name, kind, extension);
    }
    AssetTableXMLProvider::Init(text + "</AssetTable>");
  }
  static void PassSeconds(int64_t seconds) {
    engine::Clock& clock = engine::Clock::Instance();
    clock.SetUnixMs(clock.UnixMs() + std::chrono::seconds(seconds));
  }
  void Wait(double seconds) {
    // Runs whole frames, rounding up. The tolerance keeps the rounding error of repeated
    // subtraction from adding a frame.
    for (double left = seconds; left > 1e-6; left -= engine::Clock::kHeadlessStep) Step();
  }
};

}  // namespace game
