#pragma once

#include <functional>
#include <memory>
#include <string>

#include "game/scenes/EventSubscriber.h"

namespace game {

/// The files that a part of the start waits for. One that can't be read ends the start: see FailStart.
class StartLoads {
 public:
  /// `progressed` is called for each file that has come.
  explicit StartLoads(std::function<void()> progressed);

  void LoadConfig(const std::string& name);
  void LoadDataTable(const std::string& name);
  /// Of the present language, in place of whatever was read before.
  void LoadDictionary();
  void LoadAssetTable();

  /// From 0 to 1.
  float Part() const { return count_ == 0 ? 0 : static_cast<float>(done_) / static_cast<float>(count_); }
  /// Everything that was asked for is there, and something was.
  bool Complete() const { return count_ > 0 && done_ == count_; }

 private:
  void Listen(framework::EventKind loaded, framework::EventKind failed, const std::string& what);
  /// For the answers to know us by.
  engine::Value Begin();
  void Finish();

  std::function<void()> progressed_;
  std::shared_ptr<StartLoads*> self_;
  EventSubscriber events_;
  int count_ = 0, done_ = 0;
};

/// Without that file there is no game: the player and the log are told which, and without a display the program ends
/// with a failure. Downloaded files are given up first: the next start, at once where there is a display, does without.
void FailStart(const std::string& why);

}  // namespace game
