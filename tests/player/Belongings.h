#pragma once

#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

/// The player of the present run, and what he has.
namespace game {

inline UserProxy& User() {
  return *ProxyManager::Get<UserProxy>();
}
inline PowerProxy& Power() {
  return *ProxyManager::Get<PowerProxy>();
}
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
