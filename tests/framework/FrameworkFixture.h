/*
 * Starts an app and joins the framework to it before a test's body runs, then lets the test write
 * content, advance step by step and read the complaints made on the way.
 */
#pragma once

#include <gtest/gtest.h>

#include <fstream>
#include <optional>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/scene/World.h"
#include "framework/Framework.h"
#include "framework/outside/script/Recorder.h"
#include "support/Complaints.h"
#include "support/TempFolder.h"
#include "support/TestOptions.h"

/// One run of a game that consists of the framework only, with its own content folder.
class FrameworkTest : public testing::Test {
 protected:
  FrameworkTest() {
    NoteComplaints(complaints_);
    framework::Recorder::Instance().KeepCalls();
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

  // The order of these members matters. The app's options need the folder, and the app is
  // destroyed first, while the folder and the complaints still exist.
  TempFolder folder_;
  std::vector<std::string> complaints_;
  std::optional<engine::App> app_{Options()};

 private:
  engine::Options Options() const {
    engine::Options options = TestOptions(folder_);
    options.settings["language"] = "German";
    return options;
  }
};
