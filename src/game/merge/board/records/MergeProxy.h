#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/merge/board/records/MergeModel.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// The saved main board and both storages. Call Save() after changing a record.
class MergeProxy : public ModelProxy<MergeModel> {
 public:
  static constexpr const char* kName = "MergeProxy";
  static constexpr int WIDTH_MAIN = 7, HEIGHT_MAIN = 9;

  /// Loads the player's board, or the one for new players.
  MergeProxy();
  void OnRegister() override;

  /// All cells, row by row. They never move.
  std::vector<MergeItemModel>& Cells() { return Model().items; }
  MergeItemModel& GetMergeItemAt(int x, int y) { return Cells().at(y * WIDTH_MAIN + x); }
  /// Starts over with the board of a new player.
  void ResetMergeGame();

  int GetEmptySlot() const;
  /// Returns the number of cells without an item, including locked ones.
  int GetBoardEmptyCount() const;
  /// Returns the number of items in the common storage.
  int GetStoredEmptySlot() const { return static_cast<int>(Model().storedItems.size()); }

  // Movable items on the board. The "All" functions include the common storage and the rewards beside the orders

  bool HasItem(std::string_view configId) const { return CountItems(configId) > 0; }
  bool HasItemJust(std::string_view configId, int justAmount) const { return CountItems(configId) == justAmount; }
  bool HasItem(int itemType) const { return GetItemMaxLevelOnBoard(itemType) >= 0; }
  bool HasStoredItem(int itemType) const { return GetItemMaxLevelInStored(itemType) >= 0; }
  bool HasItemAll(int itemType) const { return GetItemMaxLevelAll(itemType) >= 0; }
  // Return -1 if there is none
  int GetItemMaxLevelOnBoard(int itemType) const;
  int GetItemMaxLevelInStored(int itemType) const;
  int GetItemMaxLevelAll(int itemType) const;

  /// Removes that many items from the board, grey ones last. Returns false if there were fewer.
  bool RemoveItem(std::string_view configId, int num, const std::function<void(const ItemRecord&)>& onRemove = {});
  /// Returns the pages of the collection book that show the player's boxes.
  std::vector<int> GetMergeBigType() const;
  /// Returns the state of the board for analytics, see BoardState().
  std::string CreateSnapShot() const;

 private:
  int CountItems(std::string_view configId) const;
  /// Takes the cells from this resource, and what it has for the storages if these are empty.
  void LoadNewBoard(const std::string& name);
};

}  // namespace game
