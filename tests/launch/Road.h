#pragma once

#include <gmock/gmock.h>

#include <optional>
#include <string>
#include <vector>

#include "engine/app/App.h"
#include "engine/app/Hands.h"
#include "engine/app/VisibleObject.h"
#include "engine/base/run/Clock.h"
#include "engine/store/Store.h"
#include "framework/flow/ProcedureComponent.h"
#include "framework/outside/script/Recorder.h"
#include "game/Start.h"
#include "game/core/GameEntry.h"
#include "game/core/Moments.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/scenes/curtain/SceneTransition.h"
#include "support/Complaints.h"
#include "support/FolderCopy.h"
#include "support/Folders.h"
#include "support/TempFolder.h"
#include "support/TestOptions.h"

namespace game {

/// The whole game with its real content, played from the start.
class RoadTest : public testing::Test {
 protected:
  /// Starts the game with what was saved. If the player hasn't quit, the last run counts as killed.
  void Begin(const std::map<std::string, std::string>& settings = {}) {
    hands_.reset();
    if (app_ && !app_->Ended()) Kill();
    app_.reset();
    engine::Options options = TestOptions(content_);
    options.data = data_.Path();
    options.size = size_;
    for (const auto& [name, value] : settings) options.settings[name] = value;
    app_.emplace(options);
    complaints_.clear();
    NoteComplaints(complaints_);
    framework::Recorder::Instance().KeepCalls();
    Start(*app_);
    if (!guided_) {
      GuideFlags::Block();
      GuideFlags::SetGuideIsFinished("MergeStorageSlideGuide");  // this lesson opens the storage
    }
    hands_.emplace(*app_);
  }

  /// Keeps these actions of the game's moments from running until the next start: what they open would be in the way.
  static void Silence(std::initializer_list<std::string_view> actions) {
    for (const std::string_view action : actions) Moments::Instance().Register(action, [] {});
  }

  /// Does the same for all news that may come up at home, except the one that the test is about.
  static void SilenceNews(std::string_view except = "") {
    for (const std::string_view action : {"SeasonFlow::Check", "BranchStoryEntry::CheckStart",
                                          "ActivityManager::UpdateProcess", "PackEntries::CheckFirstOpen"}) {
      if (action != except) Silence({action});
    }
  }

  /// Goes from the launch page through the first story, skipping it.
  void GoHome() {
    ASSERT_TRUE(Sees("PlayButton"));
    hands_->Tap("PlayButton");
    ASSERT_TRUE(SkipToHome()) << "the story doesn't end";
    engine::Log::Instance().SetFilter(engine::Log::Filter::All);  // from then on a player's log has only errors
    WaitForCurtain();
  }
  bool SkipToHome() {
    constexpr double kLongest = 40, kCalm = 0.5;
    const auto isHome = [this] {
      for (const char* way : {"YesBtn", "skipButton"}) {
        if (!CanReach(way)) continue;
        hands_->Tap(way);
        hands_->Wait(kCalm);
        break;
      }
      return !engine::FindVisible("ThreeMatchBtn").empty();
    };
    return StepUntil(isHome, kLongest);
  }
  void GoToCounter() {
    GoHome();
    hands_->Tap("ThreeMatchBtn");
    ASSERT_TRUE(Sees("Cell3_3"));
    WaitForCurtain();
  }
  void WaitForCurtain() {
    ASSERT_TRUE(StepUntil([] { return !SceneTransition::Instance().IsLoading(); }));
    hands_->Wait(1);
  }

  /// Steps until the test is true. Returns false if that takes longer than `seconds`.
  template <class F>
  bool StepUntil(F&& test, double seconds = 20) {
    for (double left = seconds; left > 0 && !app_->Ended(); left -= engine::Clock::kHeadlessStep) {
      if (test()) return true;
      app_->Step();
    }
    return test();
  }
  /// Whether the object can be tapped right now.
  bool CanReach(const std::string& object) {
    try {
      hands_->Await(object, 0);
      return true;
    } catch (const engine::PlayError&) {
      return false;
    }
  }
  bool Sees(const std::string& object, double seconds = 20) {
    return StepUntil([&] { return !engine::FindVisible(object).empty(); }, seconds);
  }
  template <class Procedure>
  bool Reaches() {
    return StepUntil([] { return GameEntry::Procedure().Current<Procedure>() != nullptr; });
  }

  bool guided_ = false;  ///< whether to keep the lessons at the counter
  engine::Vec2 size_{375, 812};
  std::filesystem::path content_ = GameContent();
  TempFolder data_;
  std::vector<std::string> complaints_;
  std::optional<engine::App> app_;
  std::optional<engine::Hands> hands_;

 private:
  void Kill() {
    engine::Store::Instance().Flush();
    const FilesByPath kept = TakeFiles(data_);
    app_.reset();
    LayFiles(kept, data_);
  }
};

}  // namespace game
