#pragma once

#include "engine/base/run/PerRun.h"
#include "game/merge/board/Board.h"
#include "game/merge/board/storage/MergeStorageManager.h"

namespace game {

/// The player's own board, part of the saved game.
class MainBoard : public Board, public engine::Singleton<MainBoard> {
 public:
  std::vector<Cell>& Cells() override;
  void Save() override;
  const Boxes::ConfigIds& ShownInOrders() const override { return shown_; }
  bool ServesGuests() const override { return true; }
  /// Remembers that an order has asked for this item.
  void AddShownInOrders(const std::string& configId) { shown_.insert(configId); }

  /// Puts an item that was given or bought into the given cell, or into any free one. Returns nullptr if the board is
  /// full.
  Cell* Receive(const ItemRecord& item, Cell* where = nullptr);

  /// Replaces the item with one that it gives as a box, for free. The new item lies in the nearest free cell.
  void CreateGold(Cell& cell);

  /// Gives the player the processor of the boutique day. On a full board it is the first reward beside the orders.
  void AddBoutiqueDayItems();
  /// Removes the processors and what they have made, from the board and the storage.
  void ClearBoutiqueDayItems();

  // The storage. An item is either on the board or stored, never both

  MergeStorageManager::Put PutIntoStorage(Cell& cell);
  /// Moves a stored item to any free cell. Returns nullptr if the board is full; the item then stays stored.
  Cell* TakeFromStorage(const ItemRecord& item);

  /// Puts the bubbles into free cells while there are any. Returns these cells.
  std::vector<Cell*> AddSkyBubbles(const std::vector<MergeBubbleConfig>& bubbles);

  Cell* OnMerged(Cell& cell, const MergeItemStatusModel& dragged, const MergeItemStatusModel& target) override;
  std::vector<std::string> OnEnergySpent(int energy) override;
  void OnItemRemoved(const MergeItemStatusModel& item) override;

 private:
  friend class Singleton<MainBoard>;
  MainBoard();
  Cell* TryCreateExtraItem(const Cell& merged, const std::string& draggedId);

  Boxes::ConfigIds shown_;
};

}  // namespace game
