#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

struct ToBeContinueDialogData {
  std::string Title, Content;
  bool IsVip = false, IsShowUnlockBtn = false;
  std::string ConfirmBtnText = {};  ///< the button is hidden if this is empty
  std::function<void()> ClickBottomAction = {}, ClickCloseAction = {};
};

/// Tells the player that they have read everything written so far, and offers letters and levels instead. Opened
/// without data, it says that the next chapter is being written.
class ToBeContinueDialog : public BaseDialog {
  PARTS((engine::Label, Title), (engine::Label, Content), (engine::SceneObject, VipIcon),
        (engine::SceneObject, LockImage), (engine::SceneObject, ConfirmBtn), (engine::Label, ConfirmText),
        (engine::SceneObject, LettersBtn), (engine::SceneObject, LevelsBtn))
  CLICKS(OnConfirmClick, OnCloseClick, OnLettersClick, OnLevelsClick)

 public:
  void OnConfirmClick();
  void OnCloseClick();
  void OnLettersClick();
  void OnLevelsClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void GoTo(std::string_view entry);

  ToBeContinueDialogData data_;
};

}  // namespace game
