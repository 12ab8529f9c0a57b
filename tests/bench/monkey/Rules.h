#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/app/App.h"

namespace framework {
class UIForm;
}

namespace game {

/// Rules that hold in every game, whatever the player does.
class Rules {
 public:
  explicit Rules(engine::App& app);

  /// Returns the broken rules. Call this after each action.
  std::vector<std::string> Broken();
  /// Whether no action has had any effect for a long time.
  bool IsLocked() const { return still_ >= kPatience; }

 private:
  static constexpr int kPatience = 200;
  struct Purse {
    int coins, gems, coinsMoved, gemsMoved;  ///< `moved` is the sum of everything gained, minus everything spent
  };

  void NoteScene();
  // Each adds to `broken_`
  void CheckSums();
  void CheckPages();
  void CheckReaction();
  void CheckCloseButton();
  void CheckProgress();

  std::vector<std::string> broken_;
  std::optional<Purse> purse_;
  int newestOfLastScene_ = 0;  ///< serial id of a form
  std::string place_;
  int still_ = 0;
  std::string covered_;
  std::map<int, int> silent_;  ///< for how many actions each page has ignored taps, by serial id
};

}  // namespace game
