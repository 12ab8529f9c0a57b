#include "game/home/ToBeContinueDialog.h"

#include <memory>
#include <utility>

#include "engine/ui/layout/OwnPart.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/core/LocalText.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/settings/email/EmailGatherDialog.h"
#include "game/settings/email/EmailManager.h"
#include "game/ui/HomeEntries.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

constexpr int kForFree = 1;
/// On the home page.
constexpr auto kLetters = "BranchStoryBtn", kLevels = "LevelEntry";

ToBeContinueDialogData ComingSoon() {
  constexpr auto kTitle = "10253", kBeingSewn = "10255", kTellMeWhen = "10256";
  return {.Title = LocalText(kTitle),
          .Content = LocalText(kBeingSewn),
          .IsShowUnlockBtn = true,
          .ConfirmBtnText = EmailManager::IsSubmit() ? "" : LocalText(kTellMeWhen),
          .ClickBottomAction = [] { EmailGatherDialog::Ask(ToBeContinueDialog::ShowComingSoon); },
          .ClickCloseAction = [] { TLog::ChapterUpgrade("click", kForFree); }};
}

bool IsThere(std::string_view entry) {
  const HomeEntry* found = HomeEntries::Find(entry);
  return found && (!found->shows || found->shows());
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
  LettersBtn->SetActive(IsThere(kLetters));
  LevelsBtn->SetActive(IsThere(kLevels));
  const int level = PuzzleMatchManager::CurrentLevel();
  engine::OwnPart<engine::Label>(*LevelsBtn, "Text")
      .SetText(ThreeMatchUtils::NameOf(level, ThreeMatchUtils::IsBonusLevel(level)));
}

void ToBeContinueDialog::OnLettersClick() {
  GoTo(kLetters);
}

void ToBeContinueDialog::OnLevelsClick() {
  GoTo(kLevels);
}

void ToBeContinueDialog::GoTo(std::string_view entry) {
  if (!FirstClaim()) return;
  Close();
  HomeEntries::Find(entry)->open();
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
