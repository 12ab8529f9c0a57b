/*
 * Turns a gift into single items and finds room for each of them. Begin hooks Deliver into the
 * player's rewards. Every piece is tried on the board first, then in the storage, and goes into
 * the stored items directly if the storage reports that it is full.
 */
#include "game/merge/board/Deliveries.h"

#include "engine/base/run/Log.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/player/Neighbours.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

void DeliverOne(const ItemRecord& item) {
  // Its page has shown the player what is in it.
  if (item->itemType == MergeItemType::TreasureBox) MergeGameUtility::DefineTreasureBoxPoolByItem(*item, true);
  MainBoard& board = MainBoard::Instance();
  // On a full board the top cell is nullptr; Receive then searches once more, finds nothing and
  // returns nullptr.
  if (board.Receive(item, board.FindTopEmptySlot())) return;
  if (MergeStorageManager::Instance().TryPutIntoStorage(item) != MergeStorageManager::Put::Full) return;
  ProxyManager::Get<MergeProxy>()->Model().storedItems.push_back(item);
}

}  // namespace

void Deliveries::Begin() {
  Neighbours::Instance().AddOrderReward = Deliver;
}

void Deliveries::Deliver(const ItemGift& gift) {
  const DRMergeItem* row = ItemConfig::Get(gift.configId);
  if (!row) {
    return engine::Log::Error("The board knows no " + gift.configId + ", of which it was to get " +
                              engine::ToText(gift.count));
  }
  for (int i = 0; i < gift.count; ++i) {
    // Each piece gets a record of its own, as each will lie in a different place.
    DeliverOne(MakeItem(row->ItemType, row->Level, static_cast<MergeItemSource>(gift.source.source.value),
                        gift.source.key, gift.source.description));
  }
  MainBoard::Instance().Changed();
}

}  // namespace game
