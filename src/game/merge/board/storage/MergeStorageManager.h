#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// Keeps items that are not on the board. The common storage has slots that the player buys one by one. The special
/// storage takes any number of finished tools, which are needed to pay for tasks.
class MergeStorageManager : public engine::Singleton<MergeStorageManager> {
 public:
  static constexpr int MaxStorageSize = 48;
  /// Text key of the message shown when a finished tool leaves the board.
  static constexpr auto kToolWaitsAtHome = "62011";

  /// Returns whether the storage is unlocked, by merge level or by finishing its guide.
  bool IsOpen() const;
  int CommonStorageSize() const;
  /// Returns the price of another slot in diamonds, or 0 if there are no more.
  int GetNextStorageSlotPrice() const;
  /// Buys another slot. Returns false if the player can't pay, or if there are no more.
  bool BuyStorageSlot();

  bool IsSpecialItem(const MergeItemStatusModel& item) const;
  bool CanPutIntoStorage(const MergeItemStatusModel& item) const;
  enum class Put { Refused, Full, Common, Special };
  /// If this succeeds, the storage shares the item: take it off its board right away.
  Put TryPutIntoStorage(const ItemRecord& item);

  const std::vector<ItemRecord>& GetAllCommonStorage() const;
  /// Returns the boxes in the common storage, in their order.
  std::vector<ItemRecord> GetMergeBoxes() const;
  /// Returns false if the item is not there.
  bool RemoveFromCommonStorage(const ItemRecord& item);
  /// Removes the items of the boutique day, with all that lies in its processors.
  void RemoveActivityItems();

  // The special storage, oldest first

  /// Returns the count for each tool's item type.
  std::map<int, int> GetAllSpecialStorage() const;
  int GetSpecialStorageCount(std::string_view configId) const;
  /// Returns nullptr if there is none.
  ItemRecord GetSpecialStorageItem(std::string_view configId) const;
  using OnRemove = std::function<void(const ItemRecord&)>;
  void RemoveFromSpecialStorage(std::string_view configId, int count, const OnRemove& onRemove = {});
  // The price of a task: config ids, and the count of each as text
  using Texts = std::vector<std::string>;
  bool IsEnoughStorageItems(const Texts& items, const Texts& itemNums) const;
  /// Takes either everything or nothing.
  bool CostStorageItems(const Texts& items, const Texts& itemNums, const OnRemove& onRemove = {});
};

}  // namespace game
