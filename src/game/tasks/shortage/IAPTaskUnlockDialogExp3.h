#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

struct IAPTaskUnlockDialogExp3Data {
  /// Called when the player has unlocked the look, with gems or by watching an ad.
  std::function<void(bool withGems)> CloseAction;
  std::string Sprite;  ///< picture of the look
  int SkinId = 0, TaskId = 0;
};

/// Lets the player unlock a look with gems or by watching an ad.
class IAPTaskUnlockDialogExp3 : public BaseDialog {
  PARTS((engine::SceneObject, ValueArea), (DiamondCurrentCell, Diamond), (engine::Image, MidImage),
        (engine::SceneObject, DiamondIcon), (engine::Label, DiamondText), (engine::SceneObject, AdButton),
        (engine::SceneObject, AdBtn), (engine::SceneObject, AdMaskImage))
  CLICKS(OnDiamondClick, OnAdClick, OnCloseClick)

 public:
  static void Open(IAPTaskUnlockDialogExp3Data data);
  static engine::Value Sample();

  void OnDiamondClick();
  void OnAdClick();
  void OnCloseClick();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  bool Offers(int skinId) const;
  void UpdateAdButton();
  void Unlock(bool withGems);
};

}  // namespace game
