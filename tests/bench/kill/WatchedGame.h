#pragma once

#include <filesystem>
#include <functional>
#include <vector>

#include "engine/app/App.h"
#include "engine/base/values/Fields.h"

namespace game {

/// What the player has after a step. Energy grows by itself, so only that which was spent counts.
struct Moment {
  FIELDS((int, step), (int64_t, unixMs), (size_t, boardAndStorage), (size_t, servedOrders), (size_t, waitingThings),
         (int, coins), (int, diamonds), (int, spentEnergy), (size_t, tasks), (size_t, looks), (int, levels),
         (size_t, level))

  bool HasTheSame(const Moment& other) const;
};

/// The whole game, with a player who is past the first story; each step notes what he has. Game time goes on where it
/// was.
class WatchedGame {
 public:
  explicit WatchedGame(const std::filesystem::path& folder);

  /// `play` is called again and again.
  [[noreturn]] void Play(const std::function<void(engine::App&)>& play);
  /// Prints at which of the last steps it stands. False, with what it is that nobody has noted, if at none.
  bool TellState();

 private:
  std::filesystem::path diary_;
  std::vector<Moment> past_;
  engine::App app_;
};

/// PLAYER play FOLDER, PLAYER state FOLDER
int RunWatched(int count, char** words, const std::function<void(engine::App&)>& play);

}  // namespace game
