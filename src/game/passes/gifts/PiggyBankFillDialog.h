#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The piggy bank while gems fall into it. Its animation says when to show what beside it.
class MoneyBoxSuccessCell : public engine::Component {
  PARTS((engine::SceneObject, MoneyBoxSpine), (engine::SceneObject, Dlg), (engine::Image, DlgIcon),
        (engine::Label, DlgTxt), (engine::SceneObject, AddCoinObj), (engine::Label, AddCoinText),
        (engine::SceneObject, FallParticle), (engine::SceneObject, IdleParticle), (engine::SceneObject, CoinParticle))

 public:
  void OnCreated() override;
  /// Plays how the gems of the last task fall in. Calls `endAction` at the end, and `addRewardAction` when the bubble
  /// with the number of gems appears.
  void StartAnim(std::function<void()> endAction, std::function<void()> addRewardAction = {});

 private:
  void OnEvent(const std::string& event);
  void ShowBubble();
  void CountUp();

  std::function<void()> addRewardAction_;
  int oldValue_ = 0;
};

/// Shows the player how the piggy bank fills for the first time.
class PiggyBankFillDialog : public BaseDialog {
  PARTS((MoneyBoxSuccessCell, MoneyBox), (engine::SceneObject, Glow), (engine::SceneObject, TapHint),
        (engine::SceneObject, TapAnywhere))

 public:
  /// Opens the dialog after the very first gems. Returns whether it did.
  static bool OpenFirst();
  /// Puts some gems into the piggy bank.
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
