#pragma once

#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// A counter that appears only while something flies to it, and for one second afterwards.
class PassingCounter : public AmountCell {
 public:
  void OnCreated() override;
  /// Whether something is flying to it.
  bool IsExpecting() const { return isExpecting_; }
  bool IsShown() const;

 protected:
  using AmountCell::AmountCell;

 private:
  void OnExpecting(bool expecting);

  bool isExpecting_ = false;
};

struct PassingEnergy : PassingCounter {
  PassingEnergy() : PassingCounter(Counter::Energy, EventId::EnergyChanged) {}
};
struct PassingCoins : PassingCounter {
  PassingCoins() : PassingCounter(Counter::Coins, EventId::CoinsChanged) {}
};
struct PassingDiamonds : PassingCounter {
  PassingDiamonds() : PassingCounter(Counter::Diamonds, EventId::DiamondsChanged) {}
};

}  // namespace game
