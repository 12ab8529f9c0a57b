#pragma once

namespace game {

/// What helps in a level, by the numbers under which it is saved and sold.
enum class CandyBoosterType {
  // Used while it is played
  Lollipop,
  Bomb,
  Switch,
  ColorBomb,
  MagicWand,
  // Lie on the board when it begins
  BoardHorizontalBomb,
  BoardVerticalBomb,
  BoardRoundBomb,
  BoardColorBomb,
  /// Five more moves.
  Step5,
  BoardFlyBomb,
};

enum class LevelType { Normal, Bonus };
enum class LevelMode { Normal, Hard, Bonus };

}  // namespace game
