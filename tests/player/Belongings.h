#pragma once

#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"

/// The player of the present run, and what he has.
namespace game {

inline int Coins() {
  return User().Model().CoinCount;
}
inline int Gems() {
  return User().Model().DiamondCount;
}
inline int Energy() {
  return Power().PowerCount();
}

}  // namespace game
