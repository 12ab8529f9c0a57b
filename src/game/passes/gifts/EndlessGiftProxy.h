#pragma once

#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

struct EndlessGiftModel {
  FIELDS((int, CurrIndex),   // index of the next gift in the chain
         (bool, IsInCycle),  // all gifts were taken once, and some of them repeat now
         (int, CycleNum),    // number of the current round
         (int, EventId))     // the chain: weekdays or weekend
};

/// The player's position in the endless chain of gifts.
class EndlessGiftProxy : public ModelProxy<EndlessGiftModel> {
 public:
  static constexpr const char* kName = "EndlessGiftProxy";
  EndlessGiftProxy() : ModelProxy(kName) {}
  /// Makes the dialog open by itself once a day.
  void OnRegister() override;
};

}  // namespace game
