/*
 * Keeps a saved state for each item and moves it from undiscovered to gift to unlocked. Boards
 * that are seen arrive through the Seen hook and turn new items into waiting gifts. Each change
 * goes through SetMergeCollItemState, which also keeps the gift count in CollectionManager in
 * step.
 */
#include "game/merge/collection/MergeCollProxy.h"

#include <algorithm>

#include "game/analytics/events/HomeEvents.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

template <class Items>
auto FindItem(Items& items, std::string_view itemId) {
  return std::find_if(items.begin(), items.end(), [&](const auto& one) { return one.itemId == itemId; });
}

}  // namespace

void MergeCollProxy::OnRegister() {
  BoardHooks::Instance().Seen.Add(engine::On<&MergeCollProxy::DiscoverItems>(this));
}

MergeCollItemState MergeCollProxy::GetCollItemState(std::string_view itemId) const {
  const auto found = FindItem(Model().Items, itemId);
  // An item without an entry counts as undiscovered, so the list needs no entries for items the
  // player never met.
  return found == Model().Items.end() ? MergeCollItemState::Null : found->itemState;
}

void MergeCollProxy::SetMergeCollItemState(const std::string& itemId, MergeCollItemState state) {
  constexpr auto kGift = MergeCollItemState::Gift;
  auto item = FindItem(Model().Items, itemId);
  if (item == Model().Items.end()) {
    // Inserting may move the vector's storage, so the iterator has to be replaced by the one that
    // insert returns.
    item = Model().Items.insert(item, {itemId, MergeCollItemState::Null});
  } else if (state == kGift && item->itemState < kGift) {
    TLog::ThinkingCollectionUnlock(itemId);
  }
  // The change in waiting gifts, taken before the old state is overwritten: Null to Gift gives 1,
  // Gift to Unlock gives -1, and Gift to Gift gives 0.
  const int more = (state == kGift) - (item->itemState == kGift);
  item->itemState = state;
  if (more != 0) CollectionManager::Instance().AddGifts(itemId, more);
  Save();
}

bool MergeCollProxy::CanBeDiscovered(int itemType) {
  return itemType != MergeItemType::Packer && !IsPackedItem(itemType);
}

void MergeCollProxy::DiscoverItems(const std::vector<MergeItemModel>& cells) {
  for (const MergeItemModel& cell : cells) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    if (cell.blocked || item.IsEmpty() || !item.itemMoveable || !CanBeDiscovered(item.itemType)) continue;
    const std::string& configId = ItemConfig::GetMergeItemStringId(item);
    // Without the check, an item whose gift was taken would fall back to Gift. It also makes a
    // second copy on the same board a no-op, as the first has already changed the state.
    if (!configId.empty() && !IsDiscovered(configId)) SetMergeCollItemState(configId, MergeCollItemState::Gift);
  }
}

void MergeCollProxy::AddOrderProduceMergeItemsId(const std::vector<std::string>& configIds) {
  // The map serves as a set: GrayIconOnInfoPage looks only for the key, so repeated ids do no
  // harm.
  for (const std::string& configId : configIds) Model().OrderProduceMergeItemsCount[configId] = true;
  Save();
}

bool MergeCollProxy::GrayIconOnInfoPage(const std::string& configId) const {
  if (IsDiscovered(configId)) return false;
  if (Model().OrderProduceMergeItemsCount.Has(configId)) return true;
  const std::vector<MergeItemModel>& cells = ProxyManager::Get<MergeProxy>()->Model().items;
  return std::any_of(cells.begin(), cells.end(), [&](const MergeItemModel& cell) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    // The opposite of the test in DiscoverItems: here the item must not be movable, which is why
    // seeing it has not discovered it.
    return !cell.blocked && !item.IsEmpty() && !item.itemMoveable && ItemConfig::GetMergeItemStringId(item) == configId;
  });
}

}  // namespace game
