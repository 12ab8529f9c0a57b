/*
 * Runs the course of a task with choices: Begin fills the bar from Prepare, taps are previewed
 * through Choose, and ClickConfirm saves before Perform plays Act and then End. Without choices,
 * the result is saved at once and the screen leaves after a pause.
 */
#include "game/dressup/special/ChoiceTaskDialog.h"

#include "game/data/SoundExtension.h"
#include "game/ui/UiSounds.h"

namespace game {

void ChoiceTaskDialog::Begin() {
  constexpr float kViewingSeconds = 1.5f;
  const std::vector<TaskChoice> choices = Prepare();
  BottomeBar->Show(choices, [this](int choice) { Tap(choice); });
  if (choices.empty()) {
    SaveResult();
    DelayAction(kViewingSeconds, [this] { Leave(); });
  } else if (SelectsFirst()) {
    BottomeBar->Select(0);
    Choose(0, false);
  }
}

void ChoiceTaskDialog::TapNext() {
  if (!Bar().IsOpen()) return;  // it ends by itself
  Bar().Selected() < 0 ? Tap(0) : ClickConfirm();
}

void ChoiceTaskDialog::Tap(int choice) {
  SoundExtension::PlaySound(UiSounds::Choose);
  BottomeBar->Select(choice);
  Choose(choice, true);
}

void ChoiceTaskDialog::ClickConfirm() {
  // The selection is checked first, so that a click without one never reaches TryClaim.
  if (BottomeBar->Selected() < 0 || !TryClaim()) return;
  HidesBar() ? BottomeBar->Hide() : BottomeBar->Lock();
  SoundExtension::PlaySound(UiSounds::Done);
  if (Row().TaskSound > 0) SoundExtension::PlaySound(Row().TaskSound);
  SaveResult();
  Start(Perform());
}

engine::Routine ChoiceTaskDialog::Perform() {
  co_await Act();
  End();
}

}  // namespace game
