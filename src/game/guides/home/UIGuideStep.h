#pragma once

#include "game/player/lessons/UIGuideType.h"
#include "game/ui/widgets/UIHollowOutImage.h"

namespace game {

class UGuiForm;

/// What a guide points at on a page or in a dialog.
struct UIGuideStep {
  using Targets = UIHollowOutImage::Targets;

  UIGuideType guide;
  int state;  ///< which step of it; whoever begins one knows the number
  int form;   ///< where the target lies
  /// The first one is to be tapped. None while there is nothing to point at.
  Targets (*find)(UGuiForm& form);
  const char* record;
  /// Seconds in which the player could have tapped it before it is shown.
  float pause;
  /// The key of its line. With one, nothing but the target can be reached; without, the player may do as he likes.
  int text = 0;
  /// It begins by itself as soon as this holds, and is over when it no longer does. None for what a screen begins.
  bool (*isDue)() = nullptr;
  /// The player did it or skips it, and it need not be shown again.
  void (*remember)() = nullptr;
  /// Its tap leads to the home page, where the guide goes on.
  bool goesOnAtHome = false;
  /// It looks like the lessons at the counter: things can be dragged, and who does not want to be led may skip it.
  bool isLesson = false;
  /// Such a lesson may also have lines that are only read: any tap leads on.
  void (*onRead)() = nullptr;

  /// None while its form is closed.
  Targets Find() const;
};

namespace UIGuideSteps {

/// None for a step that does not exist.
const UIGuideStep* Find(UIGuideType guide, int state);
/// The most important one that is due and can be tapped now.
const UIGuideStep* FindDue();

}  // namespace UIGuideSteps
}  // namespace game
