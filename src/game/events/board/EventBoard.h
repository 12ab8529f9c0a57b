#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "game/events/state/BoardEvent.h"
#include "game/merge/board/Board.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// The small board of an event, as it is saved with it. What the player achieves on it pays at once; whatever finds no
/// free cell waits in the event's pile.
class EventBoard : public Board {
 public:
  explicit EventBoard(BoardEvent& event);
  BoardEvent& Event() const { return event_; }

  /// What the thing in that cell has earned. The player has it already: screens only show it.
  struct Earned {
    struct Money {
      RewardDialogItemData reward;
      Flight flight;
    };
    std::vector<Money> money;
    std::vector<std::string> piled;  ///< config ids of things that came to the pile
    int level = 0;                   ///< a new one of the event; 0 for none
    bool isLastLevel = false;
  };
  engine::Signal<const Cell&, const Earned&> HasEarned;

  /// The newest thing of the pile comes to any free cell. False when there is no room or nothing left.
  bool TakeFromPile();
  /// Two things that merge, unless there is something to begin with: nobody learns on an empty board.
  void LayFirstThings();
  /// Two of the event's own things that merge, always the same ones; none where there are no such.
  std::vector<Cell*> FindTwins();

  std::vector<Cell>& Cells() override;
  void Save() override;
  PayReasons WhyItPays() const override { return event_.Kind().pays; }

 protected:
  void Pay(const RewardList& rewards, Earned& earned);
  /// What earns the first prize lies there.
  virtual bool CanBegin();

 private:
  BoardEvent& event_;
};

/// Snow Day and First Spring Day: what is made there for the first time is a level.
class ActivityBoard : public EventBoard {
 public:
  using EventBoard::EventBoard;
  Cell* OnMerged(Cell& cell, const MergeItemStatusModel& target) override;
};

/// Beside it sits a cat.
class CatBoard : public EventBoard {
 public:
  using EventBoard::EventBoard;
  Cell* OnMerged(Cell& cell, const MergeItemStatusModel& target) override;
  bool Feed(const Cell& food) override;

 protected:
  bool CanBegin() override;
};

}  // namespace game
