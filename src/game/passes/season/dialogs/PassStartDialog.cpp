/*
 * Shows the notices of a season in one dialog with two panels, one for words and one for a task
 * list. The view arrives as user data; Show draws it and stores it in view_, and ClickInfo or a
 * change of tasks may switch it in place. OnClose decides by the last view_ whether waiting
 * notices are removed or the season is finished.
 */
#include "game/passes/season/dialogs/PassStartDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/scene/Every.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/core/LocalText.h"
#include "game/core/utils/TimeUtils.h"
#include "game/passes/season/SeasonFlow.h"
#include "game/passes/season/dialogs/GamePassExpDialog.h"
#include "game/passes/season/dialogs/StartSampleSeason.h"
#include "game/player/lessons/Teaching.h"
#include "game/ui/UIExtension.h"

namespace game {
namespace {

constexpr auto kGo = "66038", kWellDone = "30063";

struct Words {
  PassStartDialog::View view;
  const char *heading, *text, *button;
};
// A view without an entry here, NewTasks or DoneTasks, is shown with the task panel instead.
constexpr Words kWords[] = {
    {PassStartDialog::Begun, "66067", "66068", kGo},
    {PassStartDialog::Over, "66045", "66078", kWellDone},
    {PassStartDialog::AllTaken, "66047", "66079", kWellDone},
};
constexpr auto kNewTasks = "66069", kDoneTasks = "66076";

// Returns a date such as "05/28/2024".
std::string DateOf(engine::DateTime time) {
  return time.ToText("MM/dd/yyyy");
}

}  // namespace

engine::Value GamePassStartDialog::Sample() {
  StartSampleSeason(kHarbourPass);
  return Begun;
}

engine::Value GamePassExpStartDialog::Sample() {
  StartSampleSeason(kLanternPass);
  return NewTasks;
}

void PassStartDialog::Open(const PassEdition& edition, View view) {
  if (Teaching::Instance().IsInGuide()) return;
  const bool isOverScreen = UIExtension::HasUIForm(edition.screen);  // then it doesn't wait until that closes
  UIExtension::OpenUIForm(edition.start, view, !isOverScreen);
}

void PassStartDialog::BeforeScaleAnimation(const engine::Value& userData) {
  AddEventListener(EventId::PassTaskAdded, engine::On<&PassStartDialog::OnTasks>(this));
  Show(userData.Get<View>().value_or(Begun));
  // A notice opened while no season runs, such as Over, gets an empty callback, so that its
  // countdown doesn't close it.
  const std::function<void()> whenOver = Pass().HasStarted() ? [this] { Close(); } : std::function<void()>();
  // Both countdowns are started, because Show may switch from one panel to the other while the
  // dialog is open.
  for (Countdown* time : {CountDownText.Get(), TaskCountDownText.Get()}) {
    time->Follow([this] { return Pass().GetCountDown(); }, whenOver);
  }
  Start(engine::Every(1, [this] {
    if (Pass().HasStarted()) Pass().RefreshAllTaskWhenDayChange(false);
  }));
}

void PassStartDialog::Show(View view) {
  view_ = view;
  SeasonPass& pass = Pass();
  const auto words =
      std::find_if(std::begin(kWords), std::end(kWords), [=](const Words& one) { return one.view == view; });
  const bool hasWords = words != std::end(kWords);
  InfoPanel->SetActive(hasWords);
  TaskPanel->SetActive(!hasWords);
  DoneButton->SetActive(view == DoneTasks);
  if (hasWords) {
    SubTitleText->SetText(LocalText(words->heading));
    TipsText->SetText(LocalText(words->text));
    InfoButtonText->SetText(LocalText(words->button));
  } else {
    TaskTitleText->SetText(LocalText(view == NewTasks ? kNewTasks : kDoneTasks));
    TaskItems->Fresh(pass.Tasks(), pass.Tasks().OfToday(),
                     view == NewTasks ? PassTaskList::All : PassTaskList::Waiting);
  }
  if (view == Begun) {
    pass.SetFirstShowInPageSaw();
    edition_.reportBegin();
  }
  if (view == NewTasks) {
    pass.SetRefreshTaskShowInPageSaw();
    const engine::DateTime today = TimeUtils::GetToday();
    // The first date is the day of the last refresh: if that was 2 days before 05/28/2024, the
    // report gets 05/26/2024 and 05/28/2024.
    edition_.reportDay(DateOf(today.AddDays(-TimeUtils::DaysSince(pass.Model().taskRefreshTime))), DateOf(today));
  }
}

// The list may be open at midnight.
void PassStartDialog::OnTasks(engine::Args& args) {
  const bool areOthers = args.Get<int>(0) == edition_.screen && !args.Get<int>(1);
  // Events of another pass are ignored, and a notice made of words stays as it is. A list of
  // finished tasks turns into the list of new ones.
  if (areOthers && TaskPanel->Active()) Show(NewTasks);
}

void PassStartDialog::ClickInfo() {
  if (edition_.dropsWaitingForms) GameEntry::UI().ClearCacheUIInfo();
  const bool isComplete = Pass().HasStarted() == SeasonPass::Complete;
  // Such an edition has just emptied the queue of waiting forms, which may have held the notice of
  // new tasks, so these are shown here instead.
  const bool hasUnseenTasks = edition_.dropsWaitingForms && isComplete && Pass().HasNewTasks();
  if (view_ == Begun || hasUnseenTasks) return Show(NewTasks);
  // Changes only the mark and draws nothing. OnClose then treats the notice like a list of new
  // tasks, and removes the waiting notices of this pass if the edition doesn't drop them itself.
  if (isComplete) view_ = NewTasks;
  Close();
}

void PassStartDialog::ClickGo() {
  if (edition_.dropsWaitingForms) GameEntry::UI().ClearCacheUIInfo();
  if (auto* page = UIExtension::GetUIForm<PassScreen>(edition_.screen)) {
    page->OnLedHere();
  } else {
    UIExtension::OpenUIForm(edition_.screen, GamePassExpDialog::Counter, true, true);
  }
  Close();
}

void PassStartDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (isShutdown) return;
  // The other notices of this pass that still wait would tell the player nothing new
  if (view_ == NewTasks && !edition_.dropsWaitingForms) GameEntry::UI().RemoveCacheUIInfo(edition_.start);
  // The view is tested first, so closing another notice doesn't use up the end mark. The season is
  // finished only if the mark was still there to take.
  if (view_ == Over && Pass().TakeEndMark()) SeasonFlow::FinishSeason(Pass());
}

}  // namespace game
