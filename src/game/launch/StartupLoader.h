#pragma once

#include <functional>
#include <string>

#include "game/launch/files/DataBase.h"

namespace game {

/// Loads the files that one part of the start needs. If one can't be read, the start fails: see FailStart.
class StartupLoader : public DataBase {
 public:
  /// `progressed` is called after each file.
  explicit StartupLoader(std::function<void()> progressed);

  /// Loads the texts of the current language in place of those loaded before.
  void LoadTexts();
  void LoadAssetTable();

  /// Returns the progress from 0 to 1.
  float Progress() const;
  /// Whether all requested files are loaded. False if none was requested.
  bool Complete() const { return CountRequested() > 0 && IsPreloadReady(); }

 private:
  void OnFinished() override { progressed_(); }
  void OnFailed(const std::string& message) override;

  std::function<void()> progressed_;
};

/// Ends the start because a file is missing or broken, and tells the player and the log which one. Without a display
/// the program then ends with a failure. Downloaded files are discarded first, and with a display the game starts again
/// without them.
void FailStart(const std::string& why);

}  // namespace game
