#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A ribbon that covers the board for a moment when all goals are reached.
class EncourgeText : public engine::Component {
 public:
  void SetEncourgeType(int type);
  /// Returns the ribbon's picture, which is the same for every type.
  static const char* GetEncourgeSprite(int type);
  void StartAnimation();

 private:
  engine::Routine Show();
};

/// The points of a match, which rise from it and fade.
class ScoreText : public engine::Component {
 public:
  void StartAnimation(int score);
};

/// Shows a star as lit or unlit.
void ShowStar(engine::Image& star, bool isLit);

/// Shows the score on its way to three stars.
class ProgressBar : public engine::Component {
  PARTS((engine::Image, ProgressBar_), (engine::Image, Star1), (engine::Image, Star2), (engine::Image, Star3))

 public:
  /// Empties the bar, and sets the scores at which the stars light up.
  void Fill(int star1, int star2, int star3);
  /// Fills the bar up to `score`. It is full at `target`, or without one at the third star.
  void UpdateProgressBar(int score, int target = 0);
  /// Returns which percentage of the third star's score that is.
  int GetProgressValue(int value) const;
  /// Returns how many stars are lit.
  int Stars() const { return lit_; }

 private:
  int scores_[3] = {};
  int lit_ = 0;
};

}  // namespace game
