#pragma once

#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "game/core/Slot.h"

namespace game {

struct DRTaskList;
struct MergeItemModel;

/// What the board's rules need from the rooms built on top of them, and what they report to those rooms. Each room
/// fills its slots when it is registered; until then there are no orders, tasks or guides.
class BoardHooks : public engine::Singleton<BoardHooks> {
 public:
  /// Sent when the player sees these cells.
  engine::Signal<const std::vector<MergeItemModel>&> Seen;

  // Orders

  /// Config ids of the rewards that wait beside the orders until the player takes them.
  Slot<std::vector<std::string>()> WaitingRewards{"WaitingRewards"};
  /// Ids of the orders that the order bar showed last.
  Slot<std::vector<int>()> ShownOrders{"ShownOrders"};
  /// Id of the latest order that has been served.
  Slot<int()> MaxFinishOrderId{"MaxFinishOrderId"};
  /// Config ids of everything that the shown orders ask for, one entry per piece.
  Slot<std::vector<std::string>()> NeededItems{"NeededItems"};
  /// Like NeededItems, but without the tiny order.
  Slot<std::vector<std::string>()> NeededByMainOrders{"NeededByMainOrders"};
  /// Like NeededItems, for the side story that has a card beside the orders.
  Slot<std::vector<std::string>()> NeededByLetter{"NeededByLetter"};
  engine::Signal<int> EnergySpent;                        ///< the energy that a box on the main board has cost
  engine::Signal<> ItemMade;                              ///< a box, a tool, a merge or a gift has brought a new item
  engine::Signal<const std::string&> ItemRemoved;         ///< the config id of an item that left the main board
  engine::Signal<const std::string&> PreOrderMayBeShown;  ///< the config id that the new order would ask for

  // Tasks, guides and the switch for double energy

  Slot<std::vector<const DRTaskList*>()> CurrentTasks{"CurrentTasks"};
  /// The task that the player is saving for, possibly one of the next chapter. nullptr after the last task.
  Slot<const DRTaskList*()> NextTask{"NextTask"};
  /// Sent when the player did something at the board that a guide's step may be waiting for, or can now pay for a task.
  engine::Signal<> GuideMayContinue;
  engine::Signal<> BoardIsFull;  ///< a box found no free cell: time to teach selling
  /// The key of the current step of the board's guide.
  Slot<std::string()> GuideStep{"GuideStep"};
  /// Whether the guide about the first bubble is finished.
  Slot<bool()> BubbleGuideDone{"BubbleGuideDone"};
  /// Whether the guide about items that turn into a box at the end of their chain is finished.
  Slot<bool()> SplitItemGuideDone{"SplitItemGuideDone", [] { return true; }};
  /// Whether the guide about the storage is finished.
  Slot<bool()> StorageGuideDone{"StorageGuideDone", [] { return true; }};
  /// Factor on the energy cost of boxes that allow it. Above 1, their items come one level higher.
  Slot<int()> EnergyMultiple{"EnergyMultiple", [] { return 1; }};

  // Shops

  /// Sent when a shop opens from the board. Bubbles then lose no time.
  engine::Signal<> PauseBubbles;
  /// Sent when any shop closes.
  engine::Signal<> ResumeBubbles;

  // Events

  /// Called when a box on the main board has cost energy. Each running event may drop an item into its own pile.
  /// Returns the config ids of these items.
  Slot<std::vector<std::string>()> EventDrops{"EventDrops"};
  /// Adds items with which a guest pays to the pile of their event. Returns false if the item belongs to no event.
  Slot<bool(const std::string& configId, int count, const std::string& orderType)> GiveToEvent{"GiveToEvent"};
};

}  // namespace game
