#pragma once

#include <iterator>

namespace game {

/// How the boosters of the three-match game look, by their numbers: a needle for rows and columns, wool for all around,
/// a palette for one colour. A wand works on any of them.
inline const char* PictureOfBooster(int booster) {
  constexpr const char* kPictures[] = {"needle", "emoji/1f9f6", "needle",      "emoji/1f3a8", "emoji/1fa84",
                                       "needle", "needle",      "emoji/1f9f6", "emoji/1f3a8"};
  return booster >= 0 && booster < static_cast<int>(std::size(kPictures)) ? kPictures[booster] : kPictures[1];
}

}  // namespace game
