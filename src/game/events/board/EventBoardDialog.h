#pragma once

#include <memory>
#include <vector>

#include "game/events/board/EventBoard.h"
#include "game/events/board/EventPrize.h"
#include "game/events/board/PassingCounter.h"
#include "game/merge/screens/MergeUI.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The page of an event that has a board of its own: the board, the prizes along a bar, and below them the pile of
/// things that wait for a free cell, or the way to the counter, where more of them come from; who has every prize reads
/// that there.
class EventBoardDialog : public BaseDialog {
  PARTS((Countdown, CountDownText), (engine::Image, progressBar), (MergeUI, mergeUI),
        (engine::SceneObject, chessInPackRoot), (engine::Image, alreadyGetItemIcon), (engine::Label, alreadyGetItemNum),
        (engine::SceneObject, PileBadge), (engine::SceneObject, goButton), (engine::Label, Hint),
        (engine::SceneObject, AllDone), (PassingEnergy, EnergyCell), (PassingCoins, CoinCell),
        (PassingDiamonds, DiamondCell))
  CLICKS(OnGoButtonClick, OnAlreadyGetItemClick)

 public:
  explicit EventBoardDialog(std::unique_ptr<EventBoard> board) : board_(std::move(board)) {}

  void OnGoButtonClick();
  void OnAlreadyGetItemClick();

  // For who leads the player

  /// First he earns something here, then he sees what waits at the end.
  enum class Lesson { Earn, LookAhead, Over };
  Lesson CurrentLesson() const;
  void FinishLesson() const;
  /// What he begins with: two things that merge. None where there are no such.
  virtual std::vector<engine::SceneObject*> FirstThings() const;
  engine::SceneObject& LastPrize() const;
  /// He has just learnt all that and used up what lay here: he may not know where more things come from.
  bool WantsMore() const { return wantsMore_ && CurrentLesson() == Lesson::Over && FirstThings().empty(); }
  /// The pile, or the button to the counter; none while the page says it in words.
  engine::SceneObject* WayToMore() const;

  void OnCreated() override;

 protected:
  BoardEvent& Event() const { return board_->Event(); }
  MergeUI& Screen() const { return *mergeUI; }

  void BeforeScaleAnimation(const engine::Value& userData) override;
  /// Along the bar, that of the first level first.
  virtual std::vector<EventPrize*> Prizes() const = 0;
  virtual void OnEarned(const Board::Cell& cell, const EventBoard::Earned& earned) = 0;

  /// For the gallery: a run in its middle.
  static engine::Value SampleOf(BoardEvent& event, int level);
  /// How far the event is. The bar comes to rest after so many seconds.
  static constexpr float kBarSeconds = 0.75f;
  void RefreshProgress(bool celebrates);
  /// What was earned flies from there to where it belongs.
  void ShowPayment(const engine::SceneObject& from, const EventBoard::Earned& earned) const;
  /// The prize of that level, counted from 0: the player gets it, or sees what it will be.
  void OnLvRewardBtnClick(int index);
  virtual void OnReceived(int /*index*/) {}
  /// The last level is reached: says so a little later, also when the page was left meanwhile.
  void TellWellDone(float delay);

 private:
  void RefreshCurItemInfo();
  void OnEventChanged(engine::Args&);
  void OnLearnt(const Board::Cell&, const EventBoard::Earned&);
  engine::Routine FillFullEmptyCell();

  std::unique_ptr<EventBoard> board_;
  int shownRun_ = 0;
  float badge_ = 0;  ///< width of the pile's badge around a small number
  bool wantsMore_ = false;
  engine::RoutineHandle filling_;
};

}  // namespace game
