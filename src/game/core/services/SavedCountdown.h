#pragma once

#include <cstdint>
#include <string>

namespace game {

/// A countdown that is stored in the preferences and continues while the game is closed.
class SavedCountdown {
 public:
  /// Takes the names of the preferences for its start and its length.
  SavedCountdown(std::string since, std::string length);

  void Start(int64_t seconds);
  int64_t SecondsLeft() const;
  /// Returns the Unix time at which it ends or has ended, or 0 if it was never started.
  int64_t End() const;

 private:
  std::string since_, length_;
};

}  // namespace game
