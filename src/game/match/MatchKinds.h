#pragma once

namespace game {

/// Boosters for levels, with the numbers under which they are saved and sold.
enum class CandyBoosterType {
  // Used during a level
  Lollipop,
  Bomb,
  Switch,
  ColorBomb,
  MagicWand,
  // On the board when a level begins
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
