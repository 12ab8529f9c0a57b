#pragma once

#include <memory>
#include <vector>

#include "game/events/board/CatFeedRewardInfoView.h"
#include "game/events/board/EventBoard.h"
#include "game/events/board/EventPrize.h"
#include "game/events/board/PassingCounter.h"
#include "game/merge/screens/MergeUI.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/CommonRewardTip.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The page of an event with its own board. It shows the board, the prizes along a progress bar and, below them, the
/// pile of items that wait for a free cell. If the pile is empty, the page leads to the counter, where more items come
/// from, or says that every prize is won.
class EventBoardDialog : public BaseDialog {
  PARTS((Countdown, CountDownText), (engine::Image, ProgressBar_), (MergeUI, MergeUI_),
        (engine::SceneObject, ChessInPackRoot), (engine::Image, AlreadyGetItemIcon), (engine::Label, AlreadyGetItemNum),
        (engine::SceneObject, PileBadge), (engine::SceneObject, GoButton), (engine::Label, Hint),
        (engine::SceneObject, AllDone), (PassingEnergy, EnergyCell), (PassingCoins, CoinCell),
        (PassingDiamonds, DiamondCell), (CatFeedRewardInfoView, RewardView))
  CLICKS(ClickClose, OnGoButtonClick, OnAlreadyGetItemClick, ShowRewardDetailView)

 public:
  explicit EventBoardDialog(std::unique_ptr<EventBoard> board) : board_(std::move(board)) {}

  // Both do nothing while the page shows what the player has just earned
  virtual void ClickClose();
  void OnGoButtonClick();
  void OnAlreadyGetItemClick();
  void ShowRewardDetailView() { RewardView->SetupView(Event()); }

  // For the lessons that introduce the page

  EventBoard& TheBoard() const { return *board_; }
  MergeUI& Screen() const { return *MergeUI_; }
  /// Shows the button to the counter instead of the pile, and returns it.
  engine::SceneObject& GuideForceShowGoButton() const;
  /// Shows a button over the prizes that hides itself when it is tapped, and returns it.
  engine::SceneObject& GuideRewardButton() const;
  /// Shows what the prize at `index` will be, until the bubble is removed.
  CommonRewardTip& ShowRewardTip(int index) const;

  void OnCreated() override;

 protected:
  BoardEvent& Event() const { return board_->Event(); }

  void BeforeScaleAnimation(const engine::Value& userData) override;
  /// Returns the prizes along the bar, in order of their levels.
  virtual std::vector<EventPrize*> Prizes() const = 0;
  virtual void OnEarned(const Board::Cell& cell, const EventBoard::Earned& earned) = 0;

  /// Sets up a half-finished run for the gallery.
  static engine::Value SampleOf(BoardEvent& event, int level);
  /// Seconds until the progress bar comes to rest.
  static constexpr float kBarSeconds = 0.75f;
  void RefreshProgress(bool celebrates);
  virtual bool CanNotChangeUi() const;
  bool HasCounter(bool (PassingCounter::*isIt)() const) const;
  /// Lets the earnings fly from `from` to the counters and the pile.
  void ShowPayment(const engine::SceneObject& from, const EventBoard::Earned& earned) const;
  /// Gives the player the prize at `index`, or shows what it will be.
  void OnLvRewardBtnClick(int index);
  virtual void OnReceived(int /*index*/) {}
  /// Congratulates the player on the last level.
  void Congratulate() const;

 private:
  void RefreshCurItemInfo();
  void OnEventChanged(engine::Args&);
  engine::Routine FillFullEmptyCell();

  std::unique_ptr<EventBoard> board_;
  int shownRun_ = 0;
  float badge_ = 0;  ///< minimum width of the pile's badge
  engine::RoutineHandle filling_;
};

}  // namespace game
