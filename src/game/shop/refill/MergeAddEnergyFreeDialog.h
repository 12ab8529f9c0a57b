#pragma once

#include "game/shop/refill/RefillDialog.h"

namespace game {

/// The first time that a beginner runs out of energy, the house gives him some.
class MergeAddEnergyFreeDialog : public RefillDialog {
  PARTS((engine::SceneObject, Present))
  CLICKS(ClickAddEnergy)

 public:
  /// How often the player took it.
  static int TimesTaken();
  /// How often he may. Whoever came for the story and may pay gets more.
  static int FreeEnergyLimitCount();

  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickAddEnergy();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
