#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The piggy bank. Gems fall into it, and a bubble shows how many it holds.
class MoneyBoxSuccessCell : public engine::Component {
  PARTS((engine::SceneObject, moneyBoxSpine), (engine::SceneObject, dlg), (engine::Label, dlgTxt),
        (engine::SceneObject, AddCoinObj), (engine::Label, AddCoinText), (engine::SceneObject, fallParticle),
        (engine::SceneObject, idleParticle), (engine::SceneObject, coinParticle))

 public:
  void OnCreated() override;
  /// Plays how `added` gems fall in. Afterwards it holds `count`.
  engine::Routine Fill(int added, int count);

 private:
  engine::Routine DropGems();
  void OnGemLanded() const;

  std::vector<engine::Vec2> gemPlaces_;  ///< where each gem begins to fall
};

/// Shows the player how the piggy bank fills for the first time.
class PiggyBankFillDialog : public BaseDialog {
  PARTS((MoneyBoxSuccessCell, MoneyBox), (engine::SceneObject, Glow), (engine::SceneObject, TapHint),
        (engine::SceneObject, TapAnywhere))

 public:
  /// Opens the dialog after the very first gems. Returns whether it did.
  static bool OpenFirst();
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  engine::Routine Play(int added, int count);
};

}  // namespace game
