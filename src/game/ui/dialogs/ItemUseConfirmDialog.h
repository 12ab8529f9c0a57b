#pragma once

#include <functional>

#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// Asks before a thing that works at once is used.
class ItemUseConfirmDialog : public BaseDialog {
  PARTS((engine::Image, icon_), (engine::Toggle, notAgain_), (engine::SceneObject, yesBtn_))
  CLICKS(OnYes)

 public:
  /// Asked while another question is open, it comes after that. One of the two is called, once; whatever closes the
  /// dialog without a yes is a no. Things of that type are no longer asked about when the player wished so.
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
