#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/scenes/EventSubscriber.h"

namespace game {

/// Loads the files that one part of the start needs. If one can't be read, the start fails: see FailStart.
class StartupLoader {
 public:
  /// `progressed` is called after each file.
  explicit StartupLoader(std::function<void()> progressed);

  void LoadConfig(const std::string& name);
  void LoadDataTable(const std::string& name);
  /// Loads the texts of the current language in place of those loaded before.
  void LoadDictionary();
  void LoadAssetTable();

  /// Returns the progress from 0 to 1.
  float Progress() const { return count_ == 0 ? 0 : static_cast<float>(done_) / static_cast<float>(count_); }
  /// Whether all requested files are loaded. False if none was requested.
  bool Complete() const { return count_ > 0 && done_ == count_; }

 private:
  void Listen(framework::EventKind loaded, framework::EventKind failed, const std::string& what);
  /// Counts a new file and returns the mark by which we recognise its answer.
  engine::Value Begin();
  void Finish();

  std::function<void()> progressed_;
  std::shared_ptr<StartupLoader*> self_;
  EventSubscriber events_;
  int count_ = 0, done_ = 0;
};

/// Ends the start because a file is missing or broken, and tells the player and the log which one. Without a display
/// the program then ends with a failure. Downloaded files are discarded first, and with a display the game starts again
/// without them.
void FailStart(const std::string& why);

}  // namespace game
