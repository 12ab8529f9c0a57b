/*
 * Loads the saved main board, brings it into a state that the rest can rely on, and answers
 * questions about what the player holds. The constructor first makes sure that there is a board,
 * then completes the grid, drops empty storage records and runs the repairs, so that the look-ups
 * can dereference items without testing for null. OnRegister then offers counts, board state and
 * held levels to analytics and player code through callbacks that read the live model.
 */
#include "game/merge/board/records/MergeProxy.h"

#include <algorithm>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/values/Contains.h"
#include "framework/Error.h"
#include "game/analytics/install/UserLTManager.h"
#include "game/analytics/records/Facts.h"
#include "game/analytics/records/Snapshot.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/BoardSnapshot.h"
#include "game/merge/board/records/Repairs.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/PlayerHooks.h"

namespace game {
namespace {

// Lies below 0, so that it loses against levels from 0 on in std::max and fails the ">= 0" tests
// of the HasItem functions.
constexpr int kNone = -1;

constexpr const char* kNewBoard = "MergeGame/Config/MergeInitConfig";

// Returns the board resource of the player's first version, if that version had its own. Players from an advertising
// campaign get the same one.
std::string FirstBoard() {
  constexpr std::string_view kCampaign = "_iaa";
  std::string version = UserLTManager::GetDataTableVersion();
  if (const size_t found = version.find(kCampaign); found != std::string::npos) version.erase(found, kCampaign.size());
  const std::string name = kNewBoard + version;
  // Without a board for that version, the common one is used.
  return engine::Files::Instance().Content().Has(name + ".json") ? name : kNewBoard;
}

// Gives one entry per item, so a level can occur repeatedly. Items on the board count only if they
// can be moved; stored and waiting ones count regardless.
std::vector<int> HeldLevels(const MergeProxy& board, int type) {
  std::vector<int> levels;
  const auto add = [&](int itemType, int level) {
    if (itemType == type) levels.push_back(level);
  };
  for (const MergeItemModel& cell : board.Model().items) {
    if (cell.itemStatus->itemMoveable) add(cell.itemStatus->itemType, cell.itemStatus->itemLevel);
  }
  for (const ItemRecord& item : board.Model().storedItems) add(item->itemType, item->itemLevel);
  for (const DRMergeItem* row : ItemRules::WaitingItems()) add(row->ItemType, row->Level);
  return levels;
}

template <class Test>
int Count(const std::vector<MergeItemModel>& cells, Test&& test) {
  return static_cast<int>(std::count_if(cells.begin(), cells.end(), test));
}

}  // namespace

MergeProxy::MergeProxy() : ModelProxy(kName) {
  MergeModel& model = Model();
  if (model.items.empty()) {
    // Comes before LoadNewBoard because that ends with Save().
    engine::Settings::Instance().Quarantine(kName, "the board has no cells");
    LoadNewBoard(FirstBoard());
  }
  // This also gives a record to cells that had none, which the repairs below need.
  for (ItemRecord& item : CompleteCells(model.items, WIDTH_MAIN, HEIGHT_MAIN)) {
    engine::Log::Error(engine::Format("{0}: no cell for {1} of level {2}, which is now in the storage", kName,
                                      item->itemType, item->itemLevel));
    model.storedItems.push_back(std::move(item));
  }
  const auto isNothing = [](const ItemRecord& item) { return !item || item->IsEmpty(); };
  // Later code dereferences stored items without a test, so null records have to go here.
  std::erase_if(model.storedItems, isNothing);
  std::erase_if(model.storedSpecialItems, isNothing);
  Repairs::RemoveRetiredItems(model.items);
  // An array rather than a chain of ||, which would skip the remaining repairs after the first
  // success. Rescaling runs before the search for unknown items because it lowers levels, and an
  // item may have a table row only at its new level.
  const bool repaired[] = {Repairs::RescaleOldBoxes(model.items), Repairs::RemoveFormerTools(model),
                           Repairs::SetAsideUnknownItems(model)};
  if (engine::Contains(repaired, true)) Save();
}

void MergeProxy::OnRegister() {
  // The callbacks here capture this, so the proxy has to outlive their use.
  Facts::Instance().Provide("space_lattice", [this] { return GetEmptySlot(); });
  Facts::Instance().Provide("bag_space_lattice", [this] {
    // Despite its name, GetStoredEmptySlot() counts the stored items: 20 places with 15 items
    // leave 5.
    return MergeStorageManager::Instance().CommonStorageSize() - GetStoredEmptySlot();
  });
  Facts::Instance().Provide("board_state", [this] { return CreateSnapShot(); });
  SnapShotManager::Instance().AddSource([this](Snapshot& snapshot) { AddTo(snapshot, Model()); });
  PlayerHooks::Instance().HeldLevels = [this](int type) { return HeldLevels(*this, type); };
}

void MergeProxy::LoadNewBoard(const std::string& name) {
  engine::Log::Info("MergeInitConfig: " + name);
  const std::string file = name + ".json";
  // Read into a local model first, so that a missing or unreadable file throws before the player's
  // data is touched.
  MergeModel model;
  if (!engine::FromJson(engine::Files::Instance().Content().Read(file).value_or(""), model, file) ||
      model.items.empty()) {
    throw framework::Error("there is no board for new players in " + file);
  }
  CompleteCells(model.items, WIDTH_MAIN, HEIGHT_MAIN);
  // Screens hold pointers to the cells, so they stay where they are.
  Cells().resize(model.items.size());
  std::move(model.items.begin(), model.items.end(), Cells().begin());
  // Storages that still hold items are kept, even when the board itself had to be replaced.
  if (Model().storedItems.empty()) Model().storedItems = std::move(model.storedItems);
  if (Model().storedSpecialItems.empty()) Model().storedSpecialItems = std::move(model.storedSpecialItems);
  Save();
}

void MergeProxy::ResetMergeGame() {
  // LoadNewBoard fills only empty storages, so they are cleared first. The reset uses the common
  // board, not that of the player's first version.
  Model().storedItems.clear();
  Model().storedSpecialItems.clear();
  Model().unknownItems.clear();
  LoadNewBoard(kNewBoard);
}

// ---- look-ups

int MergeProxy::GetEmptySlot() const {
  return Count(Model().items, [](const MergeItemModel& cell) { return cell.IsFree(); });
}

int MergeProxy::GetBoardEmptyCount() const {
  return Count(Model().items, [](const MergeItemModel& cell) { return cell.IsEmpty(); });
}

int MergeProxy::CountItems(std::string_view configId) const {
  return Count(Model().items, [&](const MergeItemModel& cell) {
    return cell.itemStatus->itemMoveable && ItemConfig::GetMergeItemStringId(*cell.itemStatus) == configId;
  });
}

int MergeProxy::GetItemMaxLevelOnBoard(int itemType) const {
  int highest = kNone;
  for (const MergeItemModel& cell : Model().items) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    if (item.itemType == itemType && item.itemMoveable) highest = std::max(highest, item.itemLevel);
  }
  return highest;
}

int MergeProxy::GetItemMaxLevelInStored(int itemType) const {
  int highest = kNone;
  for (const ItemRecord& item : Model().storedItems) {
    if (item->itemType == itemType) highest = std::max(highest, item->itemLevel);
  }
  return highest;
}

int MergeProxy::GetItemMaxLevelAll(int itemType) const {
  const std::vector<int> levels = HeldLevels(*this, itemType);
  return levels.empty() ? kNone : *std::max_element(levels.begin(), levels.end());
}

// Removes what there is even if that is too little: with num 3 and two matches, both go and the
// result is false. Locked cells and bubbles don't count.
bool MergeProxy::RemoveItem(std::string_view configId, int num,
                            const std::function<void(const ItemRecord&)>& onRemove) {
  std::vector<MergeItemModel*> found;
  for (MergeItemModel& cell : Cells()) {
    const bool isOwned = !cell.blocked && !cell.IsEmpty() && !cell.itemStatus->itemBubble;
    if (isOwned && ItemConfig::GetMergeItemStringId(*cell.itemStatus) == configId) found.push_back(&cell);
  }
  // Being stable, this keeps the row order among the usable items and among the grey ones.
  std::stable_partition(found.begin(), found.end(), [](const auto* cell) { return cell->HasUsableItem(); });
  const size_t count = std::min<size_t>(std::max(num, 1), found.size());
  for (size_t i = 0; i < count; ++i) {
    // The cell is already empty when the callback runs, and the local pointer keeps the item alive
    // for it.
    const ItemRecord removed = found[i]->Take();
    if (onRemove) onRemove(removed);
  }
  // Runs after the callbacks, so changes they make to the model are saved too.
  Save();
  return std::ssize(found) >= num;
}

// The pages are in the order in which their boxes are first met: board, storage, then waiting
// rewards. Boxes without an entry in the book are skipped.
std::vector<int> MergeProxy::GetMergeBigType() const {
  std::vector<int> pages;
  const auto add = [&](const DRMergeItem* row) {
    if (!ItemRules::IsBox(*row)) return;
    const auto* entry = FindRow<DRMergeCollection>([&](const auto& one) { return one.ItemID == row->ConfigId; });
    if (entry && !engine::Contains(pages, entry->PageOrder)) {
      pages.push_back(entry->PageOrder);
    }
  };
  const auto addItem = [&](const MergeItemStatusModel& item) {
    if (const DRMergeItem* row = ItemConfig::GetMergeItem(item)) return add(row);
    engine::Log::Error(
        engine::Format("AddBigType() Missing Item Config itemType: {0}, level: {1}", item.itemType, item.itemLevel));
  };
  for (const MergeItemModel& cell : Model().items) {
    if (!cell.IsEmpty() && cell.itemStatus->itemMoveable) addItem(*cell.itemStatus);
  }
  for (const ItemRecord& item : Model().storedItems) addItem(*item);
  for (const DRMergeItem* row : ItemRules::WaitingItems()) add(row);
  return pages;
}

std::string MergeProxy::CreateSnapShot() const {
  return BoardState(Model().items, WIDTH_MAIN);
}

}  // namespace game
