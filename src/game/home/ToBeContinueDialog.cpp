#include "game/home/ToBeContinueDialog.h"

#include "engine/ui/layout/RequirePart.h"
#include "game/analytics/events/StoryEvents.h"
#include "game/core/LocalText.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"
#include "game/settings/email/EmailGatherDialog.h"
#include "game/settings/email/EmailManager.h"
#include "game/tasks/dialog/TaskDialog.h"
#include "game/ui/HomeEntries.h"

namespace game {
namespace {

constexpr int kForFree = 1;
// Names of entries on the home page.
constexpr auto kLetters = "BranchStoryBtn", kLevels = "LevelEntry";

ToBeContinueDialogData ComingSoon() {
  constexpr auto kTitle = "10253", kBeingSewn = "10255", kTellMeWhen = "10256";
  return {.Title = LocalText(kTitle),
          .Content = LocalText(kBeingSewn),
          .IsShowUnlockBtn = true,
          .ConfirmBtnText = EmailManager::IsSubmit() ? "" : LocalText(kTellMeWhen),
          .ClickBottomAction = [] { EmailGatherDialog::Ask(TaskDialog::ShowComingSoon); },
          .ClickCloseAction = [] { TLog::ChapterUpgrade("click", kForFree); }};
}

bool IsThere(std::string_view entry) {
  const HomeEntry* found = HomeEntries::Find(entry);
  return found && (!found->shows || found->shows());
}

}  // namespace

void ToBeContinueDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto given = userData.Object<ToBeContinueDialogData>();
  data_ = given ? *given : ComingSoon();
  Title->SetText(data_.Title);
  Content->SetText(data_.Content);
  VipIcon->SetActive(data_.IsVip);
  LockImage->SetActive(data_.IsShowUnlockBtn);
  ConfirmBtn->SetActive(!data_.ConfirmBtnText.empty());
  ConfirmText->SetText(data_.ConfirmBtnText);
  LettersBtn->SetActive(IsThere(kLetters));
  LevelsBtn->SetActive(IsThere(kLevels));
  const int level = PuzzleMatchManager::CurrentLevel();
  engine::RequirePart<engine::Label>(*LevelsBtn, "Text")
      .SetText(ThreeMatchUtils::NameOf(level, ThreeMatchUtils::IsBonusLevel(level)));
}

void ToBeContinueDialog::OnLettersClick() {
  GoTo(kLetters);
}

void ToBeContinueDialog::OnLevelsClick() {
  GoTo(kLevels);
}

void ToBeContinueDialog::GoTo(std::string_view entry) {
  if (!TryClaim()) return;
  Close();
  HomeEntries::Find(entry)->open();
}

void ToBeContinueDialog::OnConfirmClick() {
  if (!TryClaim()) return;
  Close();
  if (data_.ClickBottomAction) data_.ClickBottomAction();
}

void ToBeContinueDialog::OnCloseClick() {
  if (!TryClaim()) return;
  Close();
  if (data_.ClickCloseAction) data_.ClickCloseAction();
}

}  // namespace game
