#pragma once

#include <gmock/gmock.h>

#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/app/Sight.h"
#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "framework/flow/ProcedureComponent.h"
#include "game/Start.h"
#include "game/core/GameEntry.h"
#include "support/TempFolder.h"

namespace game {

/// The whole game with its real content, played from its start.
class RoadTest : public testing::Test {
 protected:
  /// A further start finds what the ones before have saved.
  void Begin(const std::map<std::string, std::string>& settings = {}) {
    hands_.reset();
    app_.reset();
    engine::Options options;
    options.headless = true;
    options.content = std::filesystem::path(BUILD_FOLDER) / "../content";
    options.data = data_.Path();
    options.seed = 1;
    options.time = engine::DateTime::TryParse("2024-05-01 20:30");
    for (const auto& [name, value] : settings) options.settings[name] = value;
    app_.emplace(options);
    complaints_.clear();
    engine::Log::Instance().Listeners.Add([this](const std::string& text, const std::string&, engine::LogType type) {
      if (type != engine::LogType::Log) complaints_.push_back(text);
    });
    Start(*app_);
    hands_.emplace(*app_);
  }

  /// Steps until the test is true; false when it stays false for so long.
  template <class F>
  bool StepUntil(F&& test, double seconds = 20) {
    for (double left = seconds; left > 0 && !app_->Ended(); left -= engine::Clock::kHeadlessStep) {
      if (test()) return true;
      app_->Step();
    }
    return test();
  }
  bool Sees(const std::string& object, double seconds = 20) {
    return StepUntil([&] { return !engine::LookFor(object).empty(); }, seconds);
  }
  template <class Procedure>
  bool Reaches() {
    return StepUntil([] { return GameEntry::Procedure().Current<Procedure>() != nullptr; });
  }

  TempFolder data_;
  std::vector<std::string> complaints_;
  std::optional<engine::App> app_;
  std::optional<engine::Hands> hands_;
};

}  // namespace game
