#pragma once

#include <iterator>

#include "game/match/MatchKinds.h"

namespace game {

/// How the boosters of the three-match game look: a needle for rows, upright for columns, wool for all around, a
/// palette for one colour. A wand works on any of them.
inline const char* BoosterPicture(CandyBoosterType booster) {
  constexpr auto kNeedle = "needle", kUpright = "needle-up", kWool = "emoji/1f9f6", kPalette = "emoji/1f3a8";
  constexpr const char* kPictures[] = {kNeedle, kWool,    kUpright, kPalette, "emoji/1fa84",
                                       kNeedle, kUpright, kWool,    kPalette, "moves"};
  const auto place = static_cast<size_t>(booster);
  return place < std::size(kPictures) ? kPictures[place] : kWool;
}

}  // namespace game
