/*
 * Gives each of the two passes its own proxy type and save name, while SeasonPass does the work
 * according to the edition it is given.
 */
#pragma once

#include "game/passes/season/SeasonPass.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

class GamePassProxy : public SeasonPass {
 public:
  static constexpr const char* kName = "GamePassProxy";
  GamePassProxy() : SeasonPass(kName, kHarbourPass) {}
};

class GamePassExpProxy : public SeasonPass {
 public:
  static constexpr const char* kName = "GamePassExpProxy";
  GamePassExpProxy() : SeasonPass(kName, kLanternPass) {}
};

/// Returns the current pass.
inline SeasonPass& LanternPass() {
  return *ProxyManager::Get<GamePassExpProxy>();
}
inline SeasonPass& PassOf(const PassEdition& edition) {
  // Editions are told apart by address, so pass the constant itself; a copy of kLanternPass would
  // lead to the other proxy.
  if (&edition == &kLanternPass) return LanternPass();
  return *ProxyManager::Get<GamePassProxy>();
}

}  // namespace game
