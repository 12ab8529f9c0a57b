#pragma once

#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

struct EndlessGiftModel {
  FIELDS((int, CurrIndex),   // of the next gift in its chain
         (bool, IsInCycle),  // all were taken once, and now some come again and again
         (int, CycleNum),    // in which round
         (int, EventId))     // which chain that is
};

/// Where the player stands in the chain of gifts.
class EndlessGiftProxy : public ModelProxy<EndlessGiftModel> {
 public:
  static constexpr const char* kName = "EndlessGiftProxy";
  EndlessGiftProxy() : ModelProxy(kName) {}
  /// From then on it opens by itself once a day.
  void OnRegister() override;
};

}  // namespace game
