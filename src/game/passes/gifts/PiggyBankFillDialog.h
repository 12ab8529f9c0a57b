#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The pig: gems fall into it, and it says how many it has now.
class MoneyBoxSuccessCell : public engine::Component {
  PARTS((engine::SceneObject, moneyBoxSpine), (engine::SceneObject, dlg), (engine::Label, dlgTxt),
        (engine::SceneObject, AddCoinObj), (engine::Label, AddCoinText), (engine::SceneObject, fallParticle),
        (engine::SceneObject, idleParticle), (engine::SceneObject, coinParticle))

 public:
  void OnCreated() override;
  /// It has eaten `added`, and holds `count` now.
  engine::Routine Eat(int added, int count);

 private:
  engine::Routine Fall();
  void Swallow() const;

  std::vector<engine::Vec2> above_;  ///< where each gem begins to fall
};

/// The player sees it eat for the first time.
class PiggyBankFillDialog : public BaseDialog {
  PARTS((MoneyBoxSuccessCell, MoneyBox), (engine::SceneObject, Glow), (engine::SceneObject, TapHint),
        (engine::SceneObject, TapAnywhere))

 public:
  /// True when it opens: that is only once.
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
