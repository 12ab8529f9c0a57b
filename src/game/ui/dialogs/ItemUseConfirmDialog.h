#pragma once

#include <functional>

#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Asks before the player uses an item that takes effect at once.
class ItemUseConfirmDialog : public BaseDialog {
  PARTS((engine::Image, icon_), (engine::Toggle, notAgain_), (engine::SceneObject, yesBtn_))
  CLICKS(OnYes)

 public:
  /// Opens the dialog, after any other question that is still open. One of the callbacks is called, once; closing the
  /// dialog without a yes counts as a no. If the player has chosen not to be asked again about this type, `onConfirm`
  /// is called at once.
  static void OpenConfirmDialog(int itemType, std::function<void()> onConfirm, std::function<void()> onCancel = {});
  static engine::Value Sample();

  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Question {
    int itemType;
    std::function<void()> onConfirm, onCancel;
  };

  void OnYes();

  bool confirmed_ = false;
};

}  // namespace game
