#pragma once

#include <filesystem>
#include <functional>
#include <vector>

#include "engine/app/App.h"
#include "engine/base/values/Fields.h"

namespace game {

/// What the player has after a step. Energy grows on its own, so this only counts what was spent.
struct Moment {
  FIELDS((int, step), (engine::UnixTime, unixMs), (size_t, boardAndStorage), (size_t, servedOrders),
         (size_t, waitingThings), (int, coins), (int, diamonds), (int, spentEnergy), (size_t, tasks), (size_t, looks),
         (int, levels), (size_t, level))

  bool HasTheSame(const Moment& other) const;
};

/// The whole game with a player who has finished the first story. Notes after each step what the player has. A new
/// start continues at the same game time.
class WatchedGame {
 public:
  explicit WatchedGame(const std::filesystem::path& folder);

  /// Calls `play` again and again.
  [[noreturn]] void Play(const std::function<void(engine::App&)>& play);
  /// Prints which of the last steps the saved game is at. If none, prints the difference and returns false.
  bool TellState();

 private:
  std::filesystem::path momentsFile_;
  std::vector<Moment> past_;
  engine::App app_;
};

/// Runs "PLAYER play FOLDER" or "PLAYER state FOLDER".
int RunWatched(int count, char** words, const std::function<void(engine::App&)>& play);

}  // namespace game
