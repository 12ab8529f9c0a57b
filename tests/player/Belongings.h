#pragma once

#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"

/// What the player of the current run has.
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
