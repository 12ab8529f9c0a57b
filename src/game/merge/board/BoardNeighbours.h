#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace game {

struct DRTaskList;

/// What the board's rules ask of the rooms that are built on it, and tell them. Each hands in its part when it begins;
/// until then there are no orders, tasks and guides.
class BoardNeighbours : public engine::Singleton<BoardNeighbours> {
 public:
  // Orders

  /// Until somebody orders, boxes keep nothing back for the first order that asks for it.
  std::function<bool()> TakesOrders = [] { return false; };
  /// Config ids of the things that wait beside the orders until the player takes them.
  std::function<std::vector<std::string>()> WaitingRewards = [] { return std::vector<std::string>(); };
  /// Ids of the orders that the bar showed last.
  std::function<std::vector<int>()> ShownOrders = [] { return std::vector<int>(); };
  /// What all shown orders ask for, one config id for each piece.
  std::function<std::vector<std::string>()> NeededItems = [] { return std::vector<std::string>(); };
  engine::Signal<int> EnergySpent;                        ///< on a box of the main board
  engine::Signal<const std::string&> BoxTapped;           ///< its config id
  engine::Signal<const std::string&> ItemLeft;            ///< the main board: its config id
  engine::Signal<const std::string&> PreOrderMayBeShown;  ///< one that asks for that config id

  // Tasks, guides and the switch for double energy

  std::function<std::vector<const DRTaskList*>()> CurrentTasks = [] { return std::vector<const DRTaskList*>(); };
  engine::Signal<> TaskCanBePaid;  ///< one of them, after a change of coins or things on the main board
  /// The key of the present step of the board's guide.
  std::function<std::string()> GuideStep = [] { return std::string(); };
  /// The guide that shows a box at the end of a chain of plain things is over.
  std::function<bool()> SplitItemGuideDone = [] { return true; };
  /// The guide that shows the storage is over.
  std::function<bool()> StorageGuideDone = [] { return true; };
  /// Boxes that allow it cost so many times as much, and above 1 their things come one level higher.
  std::function<int()> EnergyMultiple = [] { return 1; };
};

}  // namespace game
