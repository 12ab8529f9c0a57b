#pragma once

#include "game/guides/home/MergeUIGuideUI.h"
#include "game/player/lessons/UIGuideType.h"

namespace game {

/// How a guide's fingers point at something.
struct UIGuideLook {
  MergeUIGuideData::AniType aniType;
  MergeUIGuideData::GuideType guideType;
  engine::Vec2 offsetPos;
  float eulerAngle;
};

/// Something that a guide points at, on a page or in a dialog.
struct UIGuideStep {
  using Targets = UIHollowOutImage::Targets;

  UIGuideType guide;
  int state;  ///< number of the step in its guide; screens use it to begin one
  int form;   ///< the form that contains the target
  /// Returns the targets, of which the first is to be tapped. Empty if there is nothing to point at.
  Targets (*find)(UGuiForm& form);
  UIGuideLook look;
  const char* record = "";
  int text = 0;  ///< key of its text, or 0
  /// Seconds for which the target must have been free to tap before the step is shown.
  float pause = 0;
  /// The step begins on its own when this becomes true and ends when it no longer is. Null if a screen begins the step.
  bool (*isDue)() = nullptr;
  /// Called when the step begins, even if there is nothing to point at.
  void (*begin)() = nullptr;
  /// Called when the player has done the step, so that it isn't shown again.
  void (*remember)() = nullptr;
  /// Called when the step is over, whether the player has done it or not.
  void (*end)() = nullptr;
  /// Returns where the fingers point, if that isn't at the targets.
  Targets (*findFingers)(UGuiForm& form) = nullptr;
  /// Tapping the target leads to the home page, where the guide continues.
  bool goesOnAtHome = false;

  // Both return nothing while the step's form is closed

  Targets Find() const { return FindWith(find); }
  Targets FindFingers() const { return FindWith(findFingers); }

 private:
  Targets FindWith(Targets (*search)(UGuiForm& form)) const;
};

namespace UIGuideSteps {

/// Returns nullptr if there is no such step.
const UIGuideStep* Find(UIGuideType guide, int state);
/// Returns the most important step that is due and can be tapped now.
const UIGuideStep* FindDue();

}  // namespace UIGuideSteps
}  // namespace game
