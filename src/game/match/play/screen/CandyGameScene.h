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

/// The page of the three-match levels. It plays one level after the other until the player goes home.
class CandyGameScene : public CandyGameTopCanvas {
  PARTS((engine::Label, LevelText), (engine::Button, ExitBtn), (engine::Label, MovesText),
        (engine::SceneObject, GoalList), (engine::Several<LevelGoalCell>, GoalList_), (ProgressBar, ScoreBar),
        (LevelBoardUI, Board), (LevelLesson, Lesson), (game::EncourgeText, EncourgeText), (engine::SceneObject, Fan),
        (BuyBoosterButton, LollipopBtn), (BuyBoosterButton, SwitchBtn), (BuyBoosterButton, BombBtn),
        (BuyBoosterButton, ColorBombBtn), (BuyBoosterButton, MagicWandBtn))
  CLICKS(ExplainGoal)

 public:
  void OnCreated() override;
  void ExplainGoal(int index);

 private:
  /// Shows what has changed on the board, and ends the level if it is won or lost.
  void Refresh();
  void ShowGoals();
  void OnHappened(const LevelEvent& event);
  /// Reminds the player of the magic wand when few moves are left. The first wand is free.
  void RemindOfWand();
  std::vector<LevelNeed> Needs() const;
  /// Returns boosters that were paid for or given, and wait for the next level.
  static std::vector<LevelNeed> FreeBoosters();
  void Use(CandyBoosterType booster);
  void OnBoosterChanged();
  /// Makes that booster's button hop, and all others stop.
  void HighlightBooster(std::optional<CandyBoosterType> booster) const;

  // From level to level: LevelFlow.cpp

  void LayOut();
  void Open();
  engine::Routine Enter();
  void AskToPlay();
  void OfferHelp() const;
  void Play(const std::vector<CandyBoosterType>& taken);
  void ShowGift(CandyBoosterType gift);
  void ShowMoreMoves() const;
  /// Ends the play because the level is won or lost. Also closes the dialog that asks whether to leave.
  void End();
  engine::Routine Finish();
  /// Waits until everything that was found has reached its goal.
  engine::Routine AwaitFlights();
  /// Turns the remaining moves into tricks and sets them all off. A tap skips it.
  engine::Routine Celebrate();
  /// Shows the character of this chapter, who is happy about the victory.
  void ShowFan();
  void ShowPrize();
  void TakePrize(bool watched, int coins, int diamonds);
  void OfferSteps();
  engine::Routine OfferStepsAgain();
  void WatchAdForSteps();
  void AddSteps();
  void GiveUp();
  void PlayAgain();
  /// Saves boosters and moves that were paid for, for the next level that is played.
  static void SaveHelp(const ConsecutiveFailPropDialogData& help);
  void AskToLeave();

  std::optional<LevelRun> run_;
  int shownScore_ = -1, seenMoves_ = 0;
  bool isOver_ = false, waitsForAd_ = false;
};

}  // namespace game
