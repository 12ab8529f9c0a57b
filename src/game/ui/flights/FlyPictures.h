#pragma once

#include <functional>

#include "engine/base/values/Geometry.h"

namespace engine {
class Sprite;
}

namespace game {

/// What is heard as pictures leave, and as each arrives, higher and higher.
struct FlightSounds {
  int leave, land;
};
inline constexpr FlightSounds kSilent{0, 0}, kBrass{2078, 2079}, kGlass{2036, 2081}, kBell{2036, 2082},
    kWood{2073, 2026};

/// Pictures that burst out of a point at once and fly on an arc to another, one after the other: the last is there
/// within 0.8 seconds. Points are those of the world.
struct PictureFlight {
  const engine::Sprite* picture = nullptr;
  engine::Vec2 from, to;
  int pieces = 1;
  float size = 36;   ///< in units of the page
  float burst = 42;  ///< how far they scatter, in the same
  FlightSounds sounds = kBrass;
};

/// They fly above every dialog. `reached` is called once for each, also when it is cut short, with the number of those
/// that are still on their way.
void FlyPictures(const PictureFlight& flight, std::function<void(int stillFlying)> reached);

/// Of anything, anywhere.
bool ArePicturesFlying();

/// The drawing order of all that flies: just below the loading screens.
int FlightOrder();

}  // namespace game
