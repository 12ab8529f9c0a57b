#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// Where things wait that are not on the board. The common storage has places that the player buys one by one; the
/// special one takes any number of the finished tools that tasks cost.
class MergeStorageManager : public engine::Singleton<MergeStorageManager> {
 public:
  static constexpr int MaxStorageSize = 48;
  /// The key of what the player reads as a finished tool leaves the board.
  static constexpr auto kToolWaitsAtHome = "62011";

  /// From some merge level on, or after its guide.
  bool IsOpen() const;
  int CommonStorageSize() const;
  /// Diamonds for one more place; 0 when there are no more.
  int GetNextStorageSlotPrice() const;
  /// Pays for one more; false when the player can't, or when there are no more.
  bool BuyStorageSlot();

  bool IsSpecialItem(const MergeItemStatusModel& item) const;
  bool CanPutIntoStorage(const MergeItemStatusModel& item) const;
  enum class Put { Refused, Full, Common, Special };
  /// On success the storage holds the thing too: take it off its board in the same step.
  Put TryPutIntoStorage(const ItemRecord& item);

  const std::vector<ItemRecord>& GetAllCommonStorage() const;
  /// False when it is not there.
  bool RemoveFromCommonStorage(const ItemRecord& item);
  /// What belongs to an event that has ended. The player keeps what he had put into its processors.
  void RemoveActivityItems();

  // The special storage, oldest first

  /// How many of each kind of tool.
  std::map<int, int> GetAllSpecialStorage() const;
  int GetSpecialStorageCount(std::string_view configId) const;
  /// None where there is none.
  ItemRecord GetSpecialStorageItem(std::string_view configId) const;
  using OnRemove = std::function<void(const ItemRecord&)>;
  void RemoveFromSpecialStorage(std::string_view configId, int count, const OnRemove& onRemove = {});
  // What a task costs: config ids, and how many of each as text
  using Texts = std::vector<std::string>;
  bool IsEnoughStorageItems(const Texts& items, const Texts& itemNums) const;
  /// Takes all of it or nothing.
  bool CostStorageItems(const Texts& items, const Texts& itemNums, const OnRemove& onRemove = {});
};

}  // namespace game
