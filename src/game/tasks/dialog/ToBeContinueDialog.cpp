#include "game/tasks/dialog/ToBeContinueDialog.h"

#include <memory>
#include <utility>

#include "framework/outside/Outside.h"
#include "game/core/LocalText.h"
#include "game/ui/UIExtension.h"

namespace game {

void ToBeContinueDialog::Open(ToBeContinueDialogData data) {
  UIExtension::OpenUIForm<ToBeContinueDialog>(std::make_shared<ToBeContinueDialogData>(std::move(data)), true);
}

engine::Value ToBeContinueDialog::Sample() {
  return std::make_shared<ToBeContinueDialogData>(
      ToBeContinueDialogData{.Title = LocalText("10253"), .Content = LocalText("10255"), .IsShowUnlockBtn = true});
}

void ToBeContinueDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<ToBeContinueDialogData>();
  data_ = data ? *data : ToBeContinueDialogData();
  Title->SetText(data_.Title);
  Content->SetText(data_.Content);
  VipIcon->SetActive(data_.IsVip);
  LockImage->SetActive(data_.IsShowUnlockBtn);
  ConfirmBtn->SetActive(!data_.ConfirmBtnText.empty());
  ConfirmText->SetText(data_.ConfirmBtnText);
}

void ToBeContinueDialog::OnConfirmClick() {
  if (!TryClaim()) return;
  framework::Outside::Instance().InstalledApps().OpenStorePage("brightwick");
  Close();
  if (data_.ClickBottomAction) data_.ClickBottomAction();
}

void ToBeContinueDialog::OnCloseClick() {
  if (!TryClaim()) return;
  Close();
  if (data_.ClickCloseAction) data_.ClickCloseAction();
}

}  // namespace game
