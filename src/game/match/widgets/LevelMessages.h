#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// All is found: a ribbon over the board that stays for a moment.
class EncourgeText : public engine::Component {
 public:
  void StartAnimation();

 private:
  engine::Routine Show();
};

/// What a match has brought rises from it and fades.
class ScoreText : public engine::Component {
 public:
  void StartAnimation(int score);
};

/// A star of a level, which the player has or has not.
void ShowStar(engine::Image& star, bool isLit);

/// How far the score is on its way to three stars.
class ProgressBar : public engine::Component {
  PARTS((engine::Image, ProgressBar_), (engine::Image, Star1), (engine::Image, Star2), (engine::Image, Star3))

 public:
  /// The scores at which the stars light up. It begins empty.
  void Fill(int star1, int star2, int star3);
  void UpdateProgressBar(int score);
  /// That are lit.
  int Stars() const { return lit_; }

 private:
  int scores_[3] = {};
  int lit_ = 0;
};

}  // namespace game
