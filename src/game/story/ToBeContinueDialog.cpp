#include "game/story/ToBeContinueDialog.h"

#include <memory>
#include <utility>

#include "game/analytics/events/StoryEvents.h"
#include "game/core/LocalText.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr int kForFree = 1;

ToBeContinueDialogData ComingSoon() {
  return {.Title = LocalText("10253"), .Content = LocalText("10255"), .IsShowUnlockBtn = true, .ClickCloseAction = [] {
            TLog::ChapterUpgrade("click", kForFree);
          }};
}

}  // namespace

void ToBeContinueDialog::Open(ToBeContinueDialogData data) {
  UIExtension::OpenUIForm(UIFormType::ToBeContinueDialog, std::make_shared<ToBeContinueDialogData>(std::move(data)),
                          true);
}

void ToBeContinueDialog::ShowComingSoon() {
  Open(ComingSoon());
  TLog::ChapterUpgrade("show", kForFree);
}

engine::Value ToBeContinueDialog::Sample() {
  return std::make_shared<ToBeContinueDialogData>(ComingSoon());
}

void ToBeContinueDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<ToBeContinueDialogData>();
  if (!data) return;
  Title->SetText(data->Title);
  Content->SetText(data->Content);
  VipIcon->SetActive(data->IsVip);
  LockImage->SetActive(data->IsShowUnlockBtn);
  ConfirmBtn->SetActive(!data->ConfirmBtnText.empty());
  ConfirmText->SetText(data->ConfirmBtnText);
}

void ToBeContinueDialog::OnConfirmClick() {
  if (!FirstClaim()) return;
  Close();
  const auto data = UserData().Object<ToBeContinueDialogData>();
  if (data && data->ClickBottomAction) data->ClickBottomAction();
}

void ToBeContinueDialog::OnCloseClick() {
  if (!FirstClaim()) return;
  Close();
  const auto data = UserData().Object<ToBeContinueDialogData>();
  if (data && data->ClickCloseAction) data->ClickCloseAction();
}

}  // namespace game
