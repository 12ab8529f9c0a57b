#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/merge/board/records/MergeModel.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// The saved main board with both storages. Whoever changes a record saves it.
class MergeProxy : public ModelProxy<MergeModel> {
 public:
  static constexpr const char* kName = "MergeProxy";
  static constexpr int WIDTH_MAIN = 7, HEIGHT_MAIN = 9;

  /// Loads the player's board, or the one that new players get.
  MergeProxy();
  void OnRegister() override;

  /// All cells row by row; they keep their places.
  std::vector<MergeItemModel>& Cells() { return Model().items; }
  MergeItemModel& GetMergeItemAt(int x, int y) { return Cells().at(y * WIDTH_MAIN + x); }
  /// Begins anew with the board of a new player.
  void ResetMergeGame();

  int GetEmptySlot() const;
  /// With the locked ones.
  int GetBoardEmptyCount() const;

  // What can be moved on the board; "All" adds the common storage and what waits beside the orders

  bool HasItem(std::string_view configId) const { return CountItems(configId) > 0; }
  bool HasItem(int itemType) const { return GetItemMaxLevelOnBoard(itemType) >= 0; }
  bool HasItemAll(int itemType) const { return GetItemMaxLevelAll(itemType) >= 0; }
  // -1 where there is none
  int GetItemMaxLevelOnBoard(int itemType) const;
  int GetItemMaxLevelAll(int itemType) const;

  /// Takes so many from the board: what the player can move, and only then grey things. False when there were fewer.
  bool RemoveItem(std::string_view configId, int num, const std::function<void(const ItemRecord&)>& onRemove = {});
  /// The pages of the collection book on which the player's boxes stand.
  std::vector<int> GetMergeBigType() const;
  /// The board as records have it: cells from 1 on with what lies there.
  std::string CreateSnapShot() const;

 private:
  int CountItems(std::string_view configId) const;
  /// Its cells; what the player has in storage stays.
  void LoadNewBoard(const std::string& file);
};

}  // namespace game
