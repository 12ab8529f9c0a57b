/*
 * Carries out the rules of a merge board on the cells that a derived class hands over through
 * Cells(). Gestures are checked here, and whatever goes beyond a move into an empty cell is left
 * to the item's handler. Most changes end in Changed(), which saves first and then notifies. Place
 * only saves and RemoveSlotBlock does neither, so their callers must do the rest.
 */
#include "game/merge/board/Board.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Random.h"
#include "game/core/services/EventManager.h"
#include "game/merge/board/handlers/MergeItemHandler.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/TreasurePool.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using Cell = Board::Cell;

Cell* PickRandom(const std::vector<Cell*>& cells) {
  return cells.empty() ? nullptr : cells[engine::Random::Instance().Range(0, static_cast<int>(cells.size()))];
}

// Cells with a level of 0 or 1 are opened by a merge beside them, whatever the player's level.
bool WaitsForLevel(const Cell& cell) {
  return cell.blockedLevel > 1;
}
// With a blockedLevel of 5, a player at merge level 4 is refused and one at level 5 passes. With 0
// or 1 everybody passes.
bool MayOpen(const Cell& cell) {
  return !WaitsForLevel(cell) || User().MergeLevel() >= cell.blockedLevel;
}

// Locked cells hold nothing the player can use, and grey items don't move.
bool IsMovable(const Cell& cell) {
  return !cell.blocked && !cell.IsEmpty() && cell.itemStatus->itemMoveable;
}

}  // namespace

const Boxes::ConfigIds& Board::ShownInOrders() const {
  static const Boxes::ConfigIds none;
  return none;
}

// ---- cells

Cell* Board::FindMergeSlot(int x, int y) {
  // x needs its own check: on a board 7 cells wide, (-1, 1) would give index 6, the last cell of
  // the row above. The neighbour searches rely on the nullptr at the edges.
  return x < 0 || x >= width_ || y < 0 || y >= height_ ? nullptr : &Cells()[y * width_ + x];
}

Cell* Board::FindMergeSlot(const ItemRecord& item) {
  std::vector<Cell>& cells = Cells();
  const auto found =
      std::find_if(cells.begin(), cells.end(), [&](const Cell& cell) { return cell.itemStatus == item; });
  return found == cells.end() ? nullptr : &*found;
}

std::vector<Cell*> Board::FreeCells() {
  std::vector<Cell*> free;
  for (Cell& cell : Cells()) {
    if (cell.IsFree()) free.push_back(&cell);
  }
  return free;
}

bool Board::IsHadEmptySlot() {
  return !FreeCells().empty();
}

Cell* Board::FindEmptySlot() {
  return PickRandom(FreeCells());
}

std::vector<Cell*> Board::FindEmptySlots() {
  std::vector<Cell*> free = FreeCells();
  engine::Random::Instance().Shuffle(free);
  return free;
}

Cell* Board::FindNearByEmptySlot(const Cell& cell) {
  std::vector<Cell*> nearest;
  // No squared distance on the board is this large, so the first free cell replaces it. With free
  // cells at offsets (2, 0), (1, 1) and (-1, 1) the distances are 4, 2 and 2: the first is dropped
  // and chance picks one of the others.
  int best = width_ * width_ + height_ * height_;
  for (Cell* free : FreeCells()) {
    const int x = free->x - cell.x, y = free->y - cell.y, distance = x * x + y * y;
    if (distance > best) continue;
    if (distance < best) nearest.clear();
    best = distance;
    nearest.push_back(free);
  }
  return PickRandom(nearest);
}

std::vector<Cell*> Board::FindAroundByEmptySlot(const Cell& cell) {
  constexpr struct { int x, y; } kAround[] = {{-1, -1}, {0, -1}, {1, -1}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}};
  std::vector<Cell*> around;
  for (const auto& step : kAround) {
    Cell* neighbour = FindMergeSlot(cell.x + step.x, cell.y + step.y);
    if (neighbour && neighbour->IsFree()) around.push_back(neighbour);
  }
  return around;
}

Cell* Board::FindTopEmptySlot() {
  const std::vector<Cell*> free = FreeCells();
  // FreeCells keeps the order of the rows, so the front one is the leftmost in the highest row
  // with room.
  return free.empty() ? nullptr : free.front();
}

// ---- gestures

DropResult Board::Drop(Cell& from, Cell& to) {
  if (&from == &to || to.blocked || !IsMovable(from)) return {};
  if (!to.IsEmpty()) return MergeItemHandler::Of(*from.itemStatus).OnItemOverlapped(*this, from, to);
  // The target holds an empty record here. The swap leaves that one in the old cell, so neither
  // cell goes without a record.
  std::swap(from.itemStatus, to.itemStatus);
  Changed();
  return {DropResult::What::Moved};
}

TapResult Board::Tap(Cell& cell) {
  return IsMovable(cell) ? MergeItemHandler::Of(*cell.itemStatus).OnItemClicked(*this, cell) : TapResult();
}

TapResult Board::Pull(Cell& box) {
  return IsMovable(box) ? MergeItemHandler::Of(*box.itemStatus).OnAutoPull(*this, box) : TapResult();
}

// ---- coming and going

Cell* Board::Place(const ItemRecord& item, Cell* where) {
  if (!where) where = FindEmptySlot();
  // A given cell that is locked or occupied is not replaced by another one.
  if (!where || !where->IsFree()) return nullptr;
  if (item->itemType == MergeItemType::TreasureBox) Boxes::DefineTreasureBoxPoolByItem(*item);
  where->itemStatus = item;
  Save();
  return where;
}

ItemRecord Board::Remove(Cell& cell) {
  ItemRecord item = cell.Take();
  // The item is already out of its cell when the hook runs, but the board is not saved yet.
  if (!item->IsEmpty()) OnItemRemoved(*item);
  Changed();
  return item;
}

std::vector<Cell*> Board::UnlockGreyItem(Cell& cell) {
  cell.itemStatus->itemMoveable = true;
  std::vector<Cell*> opened = RemoveSlotBlock(cell);
  Changed();
  return opened;
}

std::vector<Cell*> Board::UnlockSlotsAfterLevelUp() {
  std::vector<Cell*> opened;
  for (Cell& cell : Cells()) {
    // Locked cells of level 0 or 1 would pass MayOpen, so WaitsForLevel is what leaves them to a
    // merge beside them.
    if (!cell.blocked || !WaitsForLevel(cell) || !MayOpen(cell)) continue;
    cell.blocked = false;
    opened.push_back(&cell);
  }
  if (!opened.empty()) Changed();
  return opened;
}

std::vector<Cell*> Board::RemoveSlotBlock(const Cell& cell) {
  std::vector<Cell*> opened;
  for (Cell* beside : {FindMergeSlot(cell.x - 1, cell.y), FindMergeSlot(cell.x + 1, cell.y),
                       FindMergeSlot(cell.x, cell.y - 1), FindMergeSlot(cell.x, cell.y + 1)}) {
    // A cell whose level is not reached stays locked here. UnlockSlotsAfterLevelUp opens it later
    // without another merge.
    if (!beside || !beside->blocked || !MayOpen(*beside)) continue;
    beside->blocked = false;
    opened.push_back(beside);
  }
  return opened;
}

void Board::Changed() {
  Save();
  EventManager::Instance().NotifyEvent(EventId::BoardChanged);
}

}  // namespace game
