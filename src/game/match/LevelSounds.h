#pragma once

/// The sounds of the three-match levels, by their numbers in content/sound/sounds.
namespace game::LevelSounds {
enum Sound : int {
  Win = 2020,
  Match = 2021,  ///< rises with each match that follows from another
  Land = 2026,
  Burst = 2029,      ///< a trick takes effect
  MakeTrick = 2030,  ///< a match has left a trick behind
  Shuffle = 2032,    ///< pieces are laid out or shuffled
  GoalReached = 2033,
  OpenParcel = 2035,
  Unsew = 2042,
  Colours = 2046,  ///< a palette takes effect
  Swap = 2061,
  Pick = 2073,
  Refuse = 2075,
  Count = 2081,  ///< something has reached its goal, or a star lights up
  Felt = 2084,
  Lose = 2085,
};
}  // namespace game::LevelSounds
