#pragma once

#include <functional>

#include "engine/base/values/Geometry.h"

namespace engine {
class Sprite;
}

namespace game {

/// Sound ids for the start and for each landing, which sounds higher every time.
struct FlightSounds {
  int leave, land;
};
inline constexpr FlightSounds kSilent{0, 0}, kBrass{2078, 2079}, kGlass{2036, 2081}, kBell{2036, 2082},
    kWood{2073, 2026};

/// Pictures that burst out of one point and fly in an arc to another, one after the other. The last one arrives within
/// 0.8 seconds. Both are world positions.
struct PictureFlight {
  const engine::Sprite* picture = nullptr;
  engine::Vec2 from, to;
  int pieces = 1;
  float size = 36;   ///< in units of the page
  float burst = 42;  ///< how far they scatter, in the same units
  FlightSounds sounds = kBrass;
};

/// Flies the pictures above all dialogs. `reached` is called once for each picture, even if its flight is cut short,
/// with the number of those still flying.
void FlyPictures(const PictureFlight& flight, std::function<void(int stillFlying)> reached);

/// Whether any pictures are flying, from any call.
bool ArePicturesFlying();

/// The sorting order of everything that flies: just below the loading screens.
int FlightOrder();

}  // namespace game
