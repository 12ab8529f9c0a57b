#pragma once

#include <functional>
#include <string>

#include "engine/ui/graphics/Label.h"
#include "game/ui/BaseDialog.h"

namespace game {

struct ToBeContinueDialogData {
  std::string Title, Content;
  bool IsVip = false, IsShowUnlockBtn = false;
  std::string ConfirmBtnText = {};  ///< without it there is no way to the store page
  std::function<void()> ClickBottomAction = {}, ClickCloseAction = {};
};

/// All that was written so far has been read.
class ToBeContinueDialog : public BaseDialog {
  PARTS((engine::Label, Title), (engine::Label, Content), (engine::SceneObject, VipIcon),
        (engine::SceneObject, LockImage), (engine::SceneObject, ConfirmBtn), (engine::Label, ConfirmText))
  CLICKS(OnConfirmClick, OnCloseClick)

 public:
  static void Open(ToBeContinueDialogData data);
  /// For whoever wants the next chapter.
  static void ShowComingSoon();
  static engine::Value Sample();

  void OnConfirmClick();
  void OnCloseClick();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

}  // namespace game
