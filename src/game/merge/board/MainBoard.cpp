/*
 * Ties the general board to the saved game, the storage and the rooms around it. The cells live in
 * MergeProxy and are fetched from there on each call; the board itself only keeps the ids that
 * orders have asked for. The overridden hooks pass merges, spent energy and removed items on to
 * BoardHooks and PlayerHooks. Items move between board and storage in an order that keeps them
 * from getting lost when one side has no room.
 */
#include "game/merge/board/MainBoard.h"

#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/handlers/PlaceNewItem.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/board/rules/bubbles/BubbleItem.h"
#include "game/merge/board/rules/bubbles/ExtraItem.h"
#include "game/player/PlayerHooks.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

namespace {

// Pairs the source of an item with the scenes under which its worth is booked as energy gained and
// spent. Sources without an entry book nothing.
struct BoughtWith {
  MergeItemSource source;
  PowerSceneType gained;
  CostPowerScene spent;
};
constexpr BoughtWith kBoughtWith[] = {
    {MergeItemSource::Purchase, PowerSceneType::Purchase, CostPowerScene::Purchase},
    {MergeItemSource::DailyBonus, PowerSceneType::DailyBonus, CostPowerScene::Dailybonus},
};

}  // namespace

MainBoard::MainBoard() : Board(MergeProxy::WIDTH_MAIN, MergeProxy::HEIGHT_MAIN) {}

std::vector<Board::Cell>& MainBoard::Cells() {
  return ProxyManager::Get<MergeProxy>()->Cells();
}

void MainBoard::Save() {
  ProxyManager::Get<MergeProxy>()->Save();
}

Board::Cell* MainBoard::Receive(const ItemRecord& item, Cell* where) {
  Cell* place = Place(item, where);
  if (place) Changed();
  if (place) BoardHooks::Instance().ItemMade();
  const bool isMade = item->itemType > MergeItemType::BoxTypeMax && !IsCurrencyItem(item->itemType);
  // Boxes, currency and items that already carry an energy cost stop here. Items from the storage
  // come through Receive as well, so this test also decides about them.
  if (!place || !isMade || !item->costEnergy.Empty()) return place;
  for (const BoughtWith& way : kBoughtWith) {
    if (way.source == item->source) Merging::AddWorthAsEnergy(*item, way.gained, way.spent);
  }
  return place;
}

void MainBoard::CreateGold(Cell& cell) {
  // Removing the box first frees its cell, so there is room even if the board was full. The
  // returned record keeps the box available for the draw.
  const ItemRecord box = Remove(cell);
  const DRMergeItem* given = Boxes::PickMergeItemFromBox(*box, shown_, Cells()).item;
  if (given && PlaceNewItem(*this, cell, *box, *given).cell) Changed();
}

void MainBoard::AddBoutiqueDayItems() {
  constexpr auto kSource = MergeItemSource::Other;
  constexpr auto kKey = TDGetSourceKey::Other;
  // Place only saves, so the listeners still have to be told.
  if (Place(MakeItem(MergeItemType::Packer, 1, kSource, kKey))) return Changed();
  PlayerHooks::Instance().AddOrderReward({.configId = "N1_01", .source = {kSource, kKey}, .addFirst = true});
}

void MainBoard::ClearBoutiqueDayItems() {
  for (Cell& cell : Cells()) {
    // Remove empties the cell but leaves the list as it is, so the loop can go on. Each removal
    // saves and notifies by itself.
    if (IsBoutiqueDayItem(cell.itemStatus->itemType)) Remove(cell);
  }
  MergeStorageManager::Instance().RemoveActivityItems();
}

MergeStorageManager::Put MainBoard::PutIntoStorage(Cell& cell) {
  using Put = MergeStorageManager::Put;
  if (cell.blocked || !cell.itemStatus->itemMoveable) return Put::Refused;
  const Put put = MergeStorageManager::Instance().TryPutIntoStorage(cell.itemStatus);
  // The item leaves the board only after the storage has taken it. If it is refused or the storage
  // is full, it stays in its cell.
  if (put == Put::Common || put == Put::Special) Remove(cell);
  return put;
}

Board::Cell* MainBoard::TakeFromStorage(const ItemRecord& item) {
  // The caller may pass the storage's own pointer, which dies when the item is removed.
  const ItemRecord taken = item;
  // Room is checked before the item leaves the storage, since nothing here would put it back. An
  // item that the storage does not hold gives nullptr, so it cannot appear on the board twice.
  if (!IsHadEmptySlot() || !MergeStorageManager::Instance().RemoveFromCommonStorage(taken)) return nullptr;
  return Receive(taken);
}

Board::Cell* MainBoard::OnMerged(Cell& cell, const MergeItemStatusModel& dragged, const MergeItemStatusModel& target) {
  Merging::CheckFirstMergeRecord(ItemConfig::GetMergeItemStringId(target));
  Cell* extra = TryCreateExtraItem(cell, ItemConfig::GetMergeItemStringId(dragged));
  PlayerHooks::Instance().PassTaskDone(PassTask::Merge, 1);
  // Sent once per merge, after a possible extra item has been placed, so listeners find both on
  // the board.
  BoardHooks::Instance().ItemMade();
  return extra;
}

// Places an extra item beside the merge, if the bubble rules grant one.
Board::Cell* MainBoard::TryCreateExtraItem(const Cell& merged, const std::string& draggedId) {
  // Without a free cell the bubble rules are not even asked.
  Cell* place = FindNearByEmptySlot(merged);
  const ItemRecord extra = place ? Bubbles::TryCreateExtraItem(*merged.itemStatus, Cells(), draggedId) : nullptr;
  return extra ? Place(extra, place) : nullptr;
}

std::vector<Board::Cell*> MainBoard::AddSkyBubbles(const std::vector<MergeBubbleConfig>& bubbles) {
  std::vector<Cell*> places;
  for (const MergeBubbleConfig& bubble : bubbles) {
    // Searched anew for each bubble, because the one before has taken its cell. With three bubbles
    // and two free cells, the third is left out.
    Cell* place = FindEmptySlot();
    const ItemRecord item =
        place ? Bubbles::MakeBubble(bubble, MergeItemSource::SkyBubble, TDGetSourceKey::SkyBubble) : nullptr;
    if (item) places.push_back(Place(item, place));
  }
  if (!places.empty()) Changed();
  return places;
}

std::vector<std::string> MainBoard::OnEnergySpent(int energy) {
  BoardHooks::Instance().EnergySpent(energy);
  // The signal above goes out even for a cost of 0, but events drop items only when energy was
  // really spent.
  return energy > 0 ? BoardHooks::Instance().EventDrops() : std::vector<std::string>();
}

void MainBoard::OnItemRemoved(const MergeItemStatusModel& item) {
  // Board::Remove leads here, so listeners also hear of items that went into the storage.
  BoardHooks::Instance().ItemRemoved(ItemConfig::GetMergeItemStringId(item));
}

}  // namespace game
