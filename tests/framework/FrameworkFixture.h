#pragma once

#include <gtest/gtest.h>

#include <fstream>
#include <optional>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/base/run/Log.h"
#include "engine/scene/World.h"
#include "framework/Framework.h"
#include "support/TempFolder.h"

/// One run of a game that is nothing but the framework, over a content folder of its own.
class FrameworkTest : public testing::Test {
 protected:
  FrameworkTest() {
    engine::Log::Instance().Listeners.Add([this](const std::string& text, const std::string&, engine::LogType type) {
      if (type != engine::LogType::Log) complaints_.push_back(text);
    });
    framework::Framework::Instance().Join(*app_);
  }

  template <class T>
  T& Part() {
    return framework::Framework::Instance().Get<T>();
  }
  void WriteContent(const std::string& file, const std::string& bytes) {
    std::filesystem::create_directories((folder_.Path() / file).parent_path());
    std::ofstream(folder_.Path() / file, std::ios::binary) << bytes;
  }
  void Step(int steps = 1) {
    for (; steps > 0; --steps) app_->Step();
  }

  TempFolder folder_;
  std::vector<std::string> complaints_;
  std::optional<engine::App> app_{Options()};

 private:
  engine::Options Options() const {
    engine::Options options;
    options.headless = true;
    options.content = folder_.Path();
    options.data.clear();
    options.settings["language"] = "German";
    return options;
  }
};
