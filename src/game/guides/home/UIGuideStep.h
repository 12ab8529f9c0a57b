#pragma once

#include "game/player/lessons/UIGuideType.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

class UGuiForm;

/// Something that a guide points at, on a page or in a dialog.
struct UIGuideStep {
  using Targets = UIHollowOutImage::Targets;

  UIGuideType guide;
  int state;  ///< number of the step in its guide; screens use it to begin one
  int form;   ///< the form that contains the target
  /// Returns the targets, of which the first is to be tapped. Empty if there is nothing to point at.
  Targets (*find)(UGuiForm& form);
  const char* record;
  /// Seconds for which the target must have been free to tap before the step is shown.
  float pause;
  /// Key of its text. With a text only the target can be tapped; without one nothing is blocked.
  int text = 0;
  /// The step begins on its own when this becomes true and ends when it no longer is. Null if a screen begins the step.
  bool (*isDue)() = nullptr;
  /// Called when the player has done or skipped the step, so that it isn't shown again.
  void (*remember)() = nullptr;
  /// Tapping the target leads to the home page, where the guide continues.
  bool goesOnAtHome = false;
  /// Shows the step like the lessons at the counter: items can be dragged, and the player may skip it.
  bool isLesson = false;
  /// For lessons with a text that is only read: called when the player taps anywhere to continue.
  void (*onRead)() = nullptr;

  /// Returns no targets while its form is closed.
  Targets Find() const;
};

namespace UIGuideSteps {

/// Returns nullptr if there is no such step.
const UIGuideStep* Find(UIGuideType guide, int state);
/// Returns the most important step that is due and can be tapped now.
const UIGuideStep* FindDue();

}  // namespace UIGuideSteps
}  // namespace game
