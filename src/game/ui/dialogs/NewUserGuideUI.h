#pragma once

#include "game/ui/UGuiForm.h"
#include "game/ui/widgets/MultiRect.h"

namespace game {

/// Follows a new player's steps for analytics. The profile holds the progress, in one number for all guides: each guide
/// has a group of digits there. As a form, it darkens the screen, and only its holes let taps through.
class NewUserGuideUI : public UGuiForm {
  PARTS((engine::SceneObject, Holes), (engine::SceneObject, Arrow), (engine::SceneObject, Tips))

 public:
  /// Where the digits of a guide begin. They end where those of the next one begin.
  enum Dimen {
    Dimen1 = 1,         ///< the first tasks
    Dimen2 = 100,       ///< boosters for a level
    Dimen3 = 1000,      ///< levels won in a row
    Dimen4 = 10000,     ///< the pass
    Dimen5 = 100000,    ///< tasks of the day
    Dimen6 = 1000000,   ///< the sign-in calendar
    Dimen7 = 10000000,  ///< the wardrobe
    Dimen8 = 100000000
  };
  enum Status {
    Task1 = 0,
    TaskItem1,
    ThreeMatchGame1,
    ThreeMatchGame2,
    Task2,
    TaskItem2,
    Completed,
    WilleyOfficeTask1_1,
    WileyOfficeTaskItem1,
    WileyOfficeCompleted,

    OutsideBoardBoosterUnlockNotMeet = 0,
    OutsideBoardBoosterUnlock = 100,
    OutsideBoardBoosterUnlockCompleted = 200,

    ConsecutiveSuccessStartGuide = 0,
    ConsecutiveSuccessStartCompleted = 1000,

    FantasyPassStart = 0,
    FantasyPassFirstReward = 10000,
    FantasyPassBeatLevel = 20000,
    FantasyPassClickVip = 30000,
    FantasyPassCompleted = 40000,

    ThirtyDaySignFirstReward = 0,
    ThirtyDaySignClose = 1000000,
    ThirtyDaySignEntryGuide = 2000000
  };

  /// The step Task2 waits until the player has that many coins.
  static constexpr int PriceOfSecondTask = 100;

  static bool IsAt(Status status, Dimen current = Dimen1, Dimen next = Dimen2);

  // Both do nothing unless the player is at that step

  /// The player sees what to do.
  static void ShowGuide(Status status, Dimen current = Dimen1, Dimen next = Dimen2);
  /// The player has done it, or has tapped anywhere to close it. Returns whether this ended the step.
  static bool CloseGuide(Status status, Dimen current = Dimen1, Dimen next = Dimen2, bool closeByAnyWhere = false);

  MultiRect& GetHoles() const { return Holes->GetOrAdd<MultiRect>(); }

  void OnOpen(const engine::Value& userData) override;
  /// Fades the dark away first.
  void Close(bool ignoreCloseAnima = false) override;
};

}  // namespace game
