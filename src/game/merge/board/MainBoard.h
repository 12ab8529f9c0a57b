#pragma once

#include "engine/base/run/PerRun.h"
#include "game/merge/board/Board.h"
#include "game/merge/board/storage/MergeStorageManager.h"

namespace game {

/// The player's own board, as it is saved.
class MainBoard : public Board, public engine::Singleton<MainBoard> {
 public:
  std::vector<Cell>& Cells() override;
  void Save() override;
  const Boxes::ConfigIds& ShownInOrders() const override { return shown_; }
  bool ServesGuests() const override { return true; }
  /// An order has asked for that.
  void AddShownInOrders(const std::string& configId) { shown_.insert(configId); }

  /// What was given or bought: there, or in any free cell. None when the board is full.
  Cell* Receive(const ItemRecord& item, Cell* where = nullptr);

  // The storage. A thing is always in one place only

  MergeStorageManager::Put PutIntoStorage(Cell& cell);
  /// Into any free cell. None when the board is full: then it stays stored.
  Cell* TakeFromStorage(const ItemRecord& item);

  /// In free cells, as long as there are any; returns these.
  std::vector<Cell*> AddSkyBubbles(const std::vector<MergeBubbleConfig>& bubbles);

  Cell* OnMerged(Cell& cell, const MergeItemStatusModel& target) override;
  std::vector<std::string> OnEnergySpent(int energy) override;
  void OnLeft(const MergeItemStatusModel& item) override;

 private:
  friend class Singleton<MainBoard>;
  MainBoard();
  Cell* TryCreateExtraItem(const Cell& merged);

  Boxes::ConfigIds shown_;
};

}  // namespace game
