#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/wheels/ChristSpinManager.h"
#include "game/passes/wheels/PrizeWheel.h"
#include "game/passes/wheels/WheelLamps.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// A prize, on a field of the wheel or by itself.
class ChristSpinCell : public engine::Component {
  PARTS((engine::SceneObject, TopMark), (engine::Image, Icon), (engine::SceneObject, Unlimited),
        (engine::Label, NumText))

 public:
  void Refresh(const IAPRewardsItem& prize);
  const engine::Image& Picture() const { return *Icon; }
};

/// The wheel whose prizes come from the server.
class ChristLuckySpinDialog : public BaseDialog {
  PARTS((PrizeWheel, m_Parent), (ChristSpinCell, m_ChristSpinCell), (engine::SceneObject, Pointer), (WheelLamps, Rim),
        (engine::SceneObject, m_GrayGroup), (engine::SceneObject, m_SpinFree), (engine::Image, m_SpinAd),
        (engine::Label, m_TipsText), (engine::SceneObject, m_RewardGo), (ChristSpinCell, m_ChristSpinReward))
  CLICKS(OnClickSpin, OnClickClose, CloseRewardDialog)

 public:
  /// Sets up a wheel without asking the server.
  static engine::Value Sample();
  /// Called when the player comes home. Opens the wheel if that was asked for.
  static void WhenEntryHome();

  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void OnClickSpin();
  /// Does nothing while the wheel turns.
  void OnClickClose() { Close(); }
  void Close(bool ignoreCloseAnima = false) override;
  void CloseRewardDialog();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Refresh();
  void ShowButton();
  void DoSpin();
  void OnResponseSpin(std::optional<ChristSpinManager::Drawn> drawn);
  void SpinOver();

  std::optional<ChristSpinManager::Drawn> drawn_;  ///< the prize, until the player has seen it
  int source_ = 0;
};

}  // namespace game
