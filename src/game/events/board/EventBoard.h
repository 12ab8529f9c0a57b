#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "game/events/state/BoardEvent.h"
#include "game/merge/board/Board.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// The small merge board of an event. What the player earns on it is paid at once; items that find no free cell go to
/// the event's pile.
class EventBoard : public Board {
 public:
  explicit EventBoard(BoardEvent& event);
  BoardEvent& Event() const { return event_; }

  /// What a merge or a meal has earned. The player has it already; screens only show it.
  struct Earned {
    GrantedRewards money;
    std::vector<std::string> piled;  ///< config ids of items that went to the pile
    int level = 0;                   ///< the event level just reached, or 0
    bool isLastLevel = false;
  };
  engine::Signal<const Cell&, const Earned&> HasEarned;

  /// Moves the newest item of the pile to a free cell. Returns false if the board is full or the pile is empty.
  bool TakeFromPile();
  /// Lays out one item of the event's own, for its lesson. Returns its cell, or nullptr if the board is full.
  Cell* GuideCreateOneItemForGuideOperating();
  /// For testers: lays out one of the event's own items, a little below what the player has reached.
  void GenerateTestItem();

  std::vector<Cell>& Cells() override;
  void Save() override;
  PayReasons GetPayReasons() const override { return event_.Kind().pays; }
  /// Counts towards the next small order only.
  std::vector<std::string> OnEnergySpent(int energy) override;

 protected:
  void Pay(const RewardList& rewards, Earned& earned);
  virtual int TestLevel() const;

 private:
  BoardEvent& event_;
};

/// The board of Snow Day and First Spring Day, where each item made for the first time reaches a new level.
class ActivityBoard : public EventBoard {
 public:
  using EventBoard::EventBoard;
  Cell* OnMerged(Cell& cell, const MergeItemStatusModel& dragged, const MergeItemStatusModel& target) override;
};

/// The board of the cat event, whose items are food.
class CatBoard : public EventBoard {
 public:
  using EventBoard::EventBoard;
  Cell* OnMerged(Cell& cell, const MergeItemStatusModel& dragged, const MergeItemStatusModel& target) override;
  bool Feed(const Cell& food) override;

 protected:
  int TestLevel() const override;
};

}  // namespace game
