#pragma once

#include <gmock/gmock.h>

#include <string>
#include <utility>
#include <vector>

#include "engine/base/run/Clock.h"
#include "framework/FrameworkFixture.h"
#include "framework/data/DataTableComponent.h"
#include "framework/outside/Outside.h"
#include "game/analytics/records/EventParts.h"
#include "game/analytics/records/Facts.h"
#include "game/data/Tables.h"

namespace game {

/// A run without a player. Until `loaded_` is set, records contain only the properties of their event.
class AnalyticsTest : public FrameworkTest {
 protected:
  AnalyticsTest() {
    Facts::Instance().Provide("has_loaded", [this] { return loaded_; });
    framework::Recorder::Instance().Recorded.Add([this](const framework::Recorder::Call& call) {
      std::string text = call.name;
      for (const auto& [name, value] : call.fields) text += ' ' + name + '=' + value;
      told_.emplace_back(call.service, std::move(text));
    });
  }
  ~AnalyticsTest() override { app_.reset(); }  // sends the last records

  void Seconds(double seconds) { Step(static_cast<int>(seconds / engine::Clock::kHeadlessStep) + 1); }

  /// Returns what this service has received since the last call, such as "bag_show ID=A1_05".
  std::vector<std::string> Take(std::string_view service) {
    std::vector<std::string> taken;
    std::erase_if(told_, [&](auto& one) {
      if (one.first != service) return false;
      taken.push_back(std::move(one.second));
      return true;
    });
    return taken;
  }
  /// Gives the queue time to empty, and returns the records that were sent.
  std::vector<std::string> Records() {
    constexpr int kEnough = 5 * 20;
    Step(kEnough);
    return Take("Host");
  }

  template <class Row>
  void LoadTable(const std::string& name, const std::vector<Row>& rows) {
    framework::DataTable<Row> table(name);
    for (const Row& row : rows) table.AddRow([&](void* made) { *static_cast<Row*>(made) = row; });
    WriteContent("DataTables/" + name + ".bytes", table.ToBinary());
    RegisterTables();
    Part<framework::DataTableComponent>().Load(
        {RowClassOf(name), name, "", "Assets/GameMain/ArtResources/DataTables/" + name + ".bytes"});
    Step(2);
    ASSERT_NE(Part<framework::DataTableComponent>().Table<Row>(), nullptr);
  }

  bool loaded_ = false;
  std::vector<std::pair<std::string, std::string>> told_;
};

}  // namespace game
