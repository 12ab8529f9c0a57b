#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "game/core/Slot.h"

namespace game {

struct DRTaskList;
struct MergeItemModel;

/// What the board's rules ask of the rooms that are built on it, and tell them. Each hands in its part when it begins;
/// until then there are no orders, tasks and guides.
class BoardNeighbours : public engine::Singleton<BoardNeighbours> {
 public:
  /// The player looks at these cells.
  engine::Signal<const std::vector<MergeItemModel>&> Seen;

  // Orders

  /// Until somebody orders, boxes keep nothing back for the first order that asks for it.
  Slot<bool()> TakesOrders{"TakesOrders"};
  /// Config ids of the things that wait beside the orders until the player takes them.
  Slot<std::vector<std::string>()> WaitingRewards{"WaitingRewards"};
  /// What the first treasure box of that config id holds that waits there.
  Slot<std::vector<std::string>(const std::string& configId)> WaitingTreasure{"WaitingTreasure"};
  /// Ids of the orders that the bar showed last.
  Slot<std::vector<int>()> ShownOrders{"ShownOrders"};
  /// The highest number of a served one.
  Slot<int()> MaxFinishOrderId{"MaxFinishOrderId"};
  /// What all shown orders ask for, one config id for each piece.
  Slot<std::vector<std::string>()> NeededItems{"NeededItems"};
  /// The same of the side story that has a card beside them.
  Slot<std::vector<std::string>()> NeededByLetter{"NeededByLetter"};
  engine::Signal<int> EnergySpent;                        ///< on a box of the main board
  engine::Signal<const std::string&> ItemLeft;            ///< the main board: its config id
  engine::Signal<const std::string&> PreOrderMayBeShown;  ///< one that asks for that config id

  // Tasks, guides and the switch for double energy

  Slot<std::vector<const DRTaskList*>()> CurrentTasks{"CurrentTasks"};
  /// The one that the player saves for, which may be of the next chapter; none at the end of all.
  Slot<const DRTaskList*()> NextTask{"NextTask"};
  /// The player has done something at the board that a step of a guide may wait for, or can pay a task now.
  engine::Signal<> StepMayGoOn;
  engine::Signal<> BoardIsFull;  ///< a box found no cell: time to show how to sell
  /// The key of the present step of the board's guide.
  Slot<std::string()> GuideStep{"GuideStep"};
  /// The guide that shows the first bubble is over.
  Slot<bool()> BubbleGuideDone{"BubbleGuideDone"};
  /// The guide that shows a box at the end of a chain of plain things is over.
  Slot<bool()> SplitItemGuideDone{"SplitItemGuideDone", [] { return true; }};
  /// The guide that shows the storage is over.
  Slot<bool()> StorageGuideDone{"StorageGuideDone", [] { return true; }};
  /// Boxes that allow it cost so many times as much, and above 1 their things come one level higher.
  Slot<int()> EnergyMultiple{"EnergyMultiple", [] { return 1; }};

  // Events

  /// A box of the main board was paid for: each running event may drop a thing, which comes to its own pile. Returns
  /// their config ids.
  Slot<std::vector<std::string>()> EventDrops{"EventDrops"};
  /// A guest pays with so many of that thing: they come to the pile of their event. False for what belongs to no event.
  Slot<bool(const std::string& configId, int count, const std::string& orderType)> GiveToEvent{"GiveToEvent"};
};

}  // namespace game
