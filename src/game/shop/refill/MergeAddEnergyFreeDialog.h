#pragma once

#include "game/shop/refill/RefillDialog.h"

namespace game {

/// Gives free energy to a beginner who has run out of it.
class MergeAddEnergyFreeDialog : public RefillDialog {
  CLICKS(ClickAddEnergy)

 public:
  /// Returns how often the player has taken it.
  static int TimesTaken();
  /// Returns how often the player may take it. Players who came for the story and may pay get more.
  static int FreeEnergyLimitCount();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickAddEnergy();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
