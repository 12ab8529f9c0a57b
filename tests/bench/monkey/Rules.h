#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/app/App.h"

namespace framework {
class UIForm;
}

namespace game {

/// What holds in every game, whatever somebody does in it.
class Rules {
 public:
  explicit Rules(engine::App& app);

  /// To be asked after each action: what does not hold. Nothing when all is well.
  std::vector<std::string> Broken();
  /// Nothing that anybody does leads on any more.
  bool IsLocked() const { return still_ >= kPatience; }

 private:
  static constexpr int kPatience = 200;
  struct Purse {
    int coins, gems, coinsMoved, gemsMoved;  ///< moved: all that ever came, without what went
  };

  void NoteScene();
  // Each adds to `broken_`
  void AskSums();
  void AskPages();
  void AskReaction();
  void AskCloseButton();
  void AskProgress();

  std::vector<std::string> broken_;
  std::optional<Purse> purse_;
  int newestOfLastScene_ = 0;  ///< serial id of a form
  std::string place_;
  int still_ = 0;
  std::string covered_;
  std::map<int, int> silent_;  ///< for how many actions pages have not reacted, by their serial ids
};

}  // namespace game
