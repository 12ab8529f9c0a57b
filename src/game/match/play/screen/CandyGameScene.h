#pragma once

#include <optional>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/match/boosters/BuyBoosterButton.h"
#include "game/match/dialogs/LevelDialogs.h"
#include "game/match/play/screen/LevelBoardUI.h"
#include "game/match/play/screen/LevelGoalCell.h"
#include "game/match/play/screen/LevelLesson.h"
#include "game/match/widgets/CandyGameTopCanvas.h"

namespace game {

/// The page of the three-match levels: one after the other, until the player goes home.
class CandyGameScene : public CandyGameTopCanvas {
  PARTS((engine::Label, LevelText), (engine::Button, ExitBtn), (engine::Label, MovesText),
        (engine::SceneObject, GoalList), (engine::Several<LevelGoalCell>, goalList_), (ProgressBar, ScoreBar),
        (LevelBoardUI, Board), (LevelLesson, Lesson), (game::EncourgeText, EncourgeText), (engine::SceneObject, Fan),
        (BuyBoosterButton, LollipopBtn), (BuyBoosterButton, SwitchBtn), (BuyBoosterButton, BombBtn),
        (BuyBoosterButton, ColorBombBtn), (BuyBoosterButton, MagicWandBtn))
  CLICKS(ExplainGoal)

 public:
  void OnCreated() override;
  void ExplainGoal(int index);

 private:
  /// What fingers have changed, and what follows from it.
  void Refresh();
  void ShowGoals();
  void OnHappened(const LevelEvent& event);
  /// With few moves left it helps; the first one is a present.
  void RemindOfWand();
  std::vector<LevelNeed> Needs() const;
  /// What was paid or given, and has not come along yet.
  static std::vector<LevelNeed> Presents();
  std::vector<CandyBoosterType> OwnBoosters() const;
  void Use(CandyBoosterType booster);
  void OnAimed();
  /// That one hops; none: all lie still.
  void PointAt(std::optional<CandyBoosterType> booster) const;

  // From level to level: LevelWay.cpp

  void LayOut();
  void Open();
  engine::Routine Enter();
  void AskToPlay();
  void OfferHelp() const;
  void Play(const std::vector<CandyBoosterType>& taken);
  void ShowGift(CandyBoosterType gift);
  void ShowMoreMoves() const;
  /// Won or lost, also while the player thinks about leaving.
  void End();
  engine::Routine Finish();
  /// What was found last is at its goal.
  engine::Routine AwaitFlights();
  /// The moves that are left become tricks, and all go off. Whoever is in a hurry taps.
  engine::Routine Celebrate();
  /// Whoever is dressed in this chapter is glad about it.
  void ShowFan();
  void ShowPrize();
  void TakePrize(bool watched, int coins, int diamonds);
  void GoOn();
  void OfferSteps();
  /// Boosters cost no move, so they may still win.
  void UseAtLast(CandyBoosterType booster);
  engine::Routine OfferStepsAgain();
  void WatchForSteps();
  void AddSteps();
  void GiveUp();
  void PlayAgain();
  /// It is paid, and waits for the next level that is played.
  static void KeepHelp(const ConsecutiveFailPropDialogData& help);
  void AskToLeave();

  std::optional<LevelRun> run_;
  Flight coins_, gems_;  ///< of the prize, until the player has seen it
  int shownScore_ = -1, seenMoves_ = 0;
  bool ends_ = false, waitsForFilm_ = false;
};

}  // namespace game
