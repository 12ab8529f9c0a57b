#pragma once

#include <iterator>

#include "engine/ui/graphics/Image.h"

namespace game {

/// How the boosters of the three-match game look, by their numbers: a needle for rows, upright for columns, wool for
/// all around, a palette for one colour. A wand works on any of them.
inline void ShowBooster(engine::Image& image, int booster) {
  constexpr auto kNeedle = "needle", kWool = "emoji/1f9f6", kPalette = "emoji/1f3a8", kWand = "emoji/1fa84";
  constexpr const char* kPictures[] = {kNeedle, kWool, kNeedle, kPalette, kWand, kNeedle, kNeedle, kWool, kPalette};
  constexpr int kForColumns[] = {2, 6};
  const bool isUpright = booster == kForColumns[0] || booster == kForColumns[1];
  image.SetPicture(booster >= 0 && booster < static_cast<int>(std::size(kPictures)) ? kPictures[booster] : kWool);
  image.Object().Place().SetTurn(isUpright ? 90 : 0);
}

}  // namespace game
