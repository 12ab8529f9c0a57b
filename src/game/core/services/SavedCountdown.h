#pragma once

#include <cstdint>
#include <string>

namespace game {

/// A countdown among the preferences: it goes on while the game is closed.
class SavedCountdown {
 public:
  /// The names under which its start and its length are kept.
  SavedCountdown(std::string since, std::string length);

  void Start(int64_t seconds);
  int64_t SecondsLeft() const;

 private:
  std::string since_, length_;
};

}  // namespace game
