#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

struct ToBeContinueDialogData {
  std::string Title, Content;  ///< an empty content is hidden
  bool IsVip = false, IsShowUnlockBtn = false;
  std::string ConfirmBtnText = {};  ///< the button is hidden if this is empty
  std::function<void()> ClickBottomAction = {}, ClickCloseAction = {};
};

/// Tells the player that they have read everything written so far. It may have a button that opens the game's page in
/// the store.
class ToBeContinueDialog : public BaseDialog {
  PARTS((engine::Label, Title), (engine::Label, Content), (engine::SceneObject, VipIcon),
        (engine::SceneObject, LockImage), (engine::SceneObject, ConfirmBtn), (engine::Label, ConfirmText))
  CLICKS(OnConfirmClick, OnCloseClick)

 public:
  static void Open(ToBeContinueDialogData data);
  static engine::Value Sample();

  void OnConfirmClick();
  void OnCloseClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  ToBeContinueDialogData data_;
};

}  // namespace game
