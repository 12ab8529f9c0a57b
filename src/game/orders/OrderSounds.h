#pragma once

/// The sounds of the guests at the counter, by their numbers in content/sound/sounds.
namespace game::OrderSounds {
enum Sound : int {
  Ready = 2033,  ///< the player has everything that was asked for
  Serve = 2037,
  NewGuest = 2041,
};
}  // namespace game::OrderSounds
