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
  std::string ConfirmBtnText = {};  ///< without it there is no such button
  std::function<void()> ClickBottomAction = {}, ClickCloseAction = {};
};

/// All that was written so far has been read. Letters and levels are still there. Without data it tells that the next
/// chapter is being written.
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
