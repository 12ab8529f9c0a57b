#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "core/GameTest.h"
#include "engine/store/Settings.h"
#include "game/core/services/CDManager.h"
#include "game/core/services/EventManager.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/StartRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/launch/WholeApp.h"
#include "game/player/PlayerHooks.h"
#include "game/player/saving/SaveVersion.h"
#include "player/Belongings.h"
#include "support/FolderCopy.h"

namespace game {

/// A player whose saved game survives restarts. Levels 1 to 6 need 10 experience each and hold 100 energy.
class PlayerTest : public GameTest {
 protected:
  /// `prepare` loads and registers further parts of the game before the player is loaded.
  explicit PlayerTest(std::function<void()> prepare = {}, std::vector<DRCommonConfig> config = {})
      : prepare_(std::move(prepare)), config_(std::move(config)) {
    config_.push_back({.Id = 20, .Data = "8"});
    Begin();
  }
  ~PlayerTest() override { End(); }

  /// Ends the game normally and starts it again.
  void Restart() {
    End();
    Begin();
  }
  /// Starts the game again with what is on the disk now, as if the machine had stopped.
  void KillAndRestart() {
    const FilesByPath left = TakeFiles(saved_);
    app_.reset();
    LayFiles(left, saved_);
    Begin();
  }

  /// Sets the clock to that hour of a day in May 2025, which began on a Thursday.
  static void GoToMay(int day, int hour) {
    const auto time = engine::DateTime::Of({.year = 2025, .month = 5, .day = day, .hour = hour});
    engine::Clock::Instance().SetUnixMs(engine::Clock::Instance().UnixMsAt(time));
  }
  void Pause(bool paused) { app_->SetWindowState(paused, !paused); }

  /// Counts how often this event fires from now on.
  int& Count(EventId id) {
    EventManager::Instance().AddEventListener(id, [this, id](engine::Args&) { ++heard_[id]; });
    return heard_[id] = 0;
  }

  std::filesystem::path saved_ = folder_.Path() / "saved";

 private:
  /// Also checks that everything was saved, because a kill would lose the rest.
  void End() {
    if (!app_) return;
    for (const std::string& name : ProxyManager::Instance().Unsaved()) {
      ADD_FAILURE() << name << " changed but was not saved";
    }
    app_.reset();
  }
  void Begin() {
    engine::Options options = TestOptions(folder_);
    options.data = saved_;
    app_.reset();
    app_.emplace(options);
    NoteComplaints(complaints_);
    framework::Recorder::Instance().KeepCalls();
    framework::Framework::Instance().Join(*app_);
    RegisterTables();
    engine::World::Instance().AddScene("Start").AddChild("WholeApp").Add<WholeApp>();
    if (prepare_) prepare_();  // if a table is loaded twice, the first rows stay
    std::vector<DRMergeLevel> levels;
    for (int id = 1; id <= 6; ++id) levels.push_back({.Id = id, .Exp = 10, .MaxEnergy = 100});
    LoadTable(levels);
    LoadTable<DRTaskList>({{.Id = 7, .Exp = 4}, {.Id = 8, .Exp = 25}});
    LoadTable(config_);
    LoadTable<DRCharacterDirSys>({{.Id = 3001, .ChapterTitle = "A Fresh Start"}});
    Step(3);
    SaveVersion::Check();
    ProxyManager::Instance().InitProxy();
  }

  std::function<void()> prepare_;
  std::vector<DRCommonConfig> config_;
  std::map<EventId, int> heard_;
};

}  // namespace game
