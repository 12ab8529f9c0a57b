#pragma once

#include <iterator>

#include "game/match/MatchKinds.h"

namespace game {

/// Returns the picture of a booster: a needle for rows, an upright one for columns, wool for everything around, a
/// palette for one colour, and a magic wand.
inline const char* BoosterPicture(CandyBoosterType booster) {
  constexpr auto kNeedle = "needle", kUpright = "needle-up", kWool = "emoji/1f9f6", kPalette = "emoji/1f3a8";
  constexpr const char* kPictures[] = {kNeedle, kWool,    kUpright, kPalette, "emoji/1fa84",
                                       kNeedle, kUpright, kWool,    kPalette, "moves"};
  const auto place = static_cast<size_t>(booster);
  return place < std::size(kPictures) ? kPictures[place] : kWool;
}

}  // namespace game
