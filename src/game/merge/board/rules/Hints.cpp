/*
 * Picks a pair to merge, a box to tap or an item to store, and returns pointers to cells of the
 * board. FindPairs() and FindTipBox() both use HighlightOrderIds() to learn what orders need: the
 * first leaves such items alone, the second looks for boxes that give what isn't there yet. Both
 * rank the candidates by kind and choose at random within the best kind, except that a box for an
 * order is the first that fits. FindItemToStore() goes by level alone.
 */
#include "game/merge/board/rules/Hints.h"

#include <algorithm>
#include <iterator>
#include <set>

#include "engine/base/run/Random.h"
#include "engine/base/text/Text.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/Cooldowns.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/Merging.h"
#include "game/merge/board/storage/MergeStorageManager.h"

namespace game::Hints {
namespace {

using Cell = Board::Cell;

template <class List>
auto PickRandom(const List& list) {
  // The list must not be empty; the callers check that first.
  return list[engine::Random::Instance().Range(0, static_cast<int>(list.size()))];
}

// Returns whether the item is what is needed, can be merged into it, gives it, or comes from the same box.
bool Serves(const DRMergeItem& item, const std::string& need) {
  const DRMergeItem* needed = ItemConfig::GetMergeItem(need);
  // Merging raises the level, so an item above the needed level can't become it: for a need of
  // level 4, level 3 may serve but 5 can't.
  if (!needed || (needed->ItemType == item.ItemType && needed->Level < item.Level)) return false;
  const int box = BoxItemRules::GetBoxTypeByItemType(needed->ItemType);
  return needed->ItemType == item.ItemType ||
         (box != 0 && (box == item.ItemType || box == BoxItemRules::GetBoxTypeByItemType(item.ItemType)));
}

bool IsInLeftOrder(const MergeItemStatusModel& item, const Ids& first) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(item);
  return row && std::any_of(first.begin(), first.end(), [&](const std::string& need) { return Serves(*row, need); });
}

// Returns the ids of the items that are kept for orders: one of each that is ready for a guest, and all that the cards
// beside the guests ask for.
std::multiset<std::string> HighlightOrderIds(Board& board, const Orders& orders) {
  std::multiset<std::string> ids;
  for (size_t i = 0; i < orders.needs.size(); ++i) {
    for (const std::string& id : orders.needs[i]) {
      const bool isGuest = i < orders.guests;
      // Guests come first in the list, so this check sees no ids of cards yet: two guests who want
      // the same item keep one of it, and none if the board has none. Each card adds its ids
      // regardless, so the same id can be in the set several times.
      if (!isGuest || (!ids.contains(id) && !board.FindMovableItemsByConfigId(id).empty())) ids.insert(id);
    }
  }
  return ids;
}

bool AreTools(const Pair& pair) {
  const int type = pair.one->itemStatus->itemType;
  // Relies on the tool types having consecutive numbers from Mirror to Razor.
  return type >= MergeItemType::Mirror && type <= MergeItemType::Razor;
}
bool AreBoxes(const Pair& pair) {
  return ItemRules::IsBox(*pair.one->itemStatus);
}
bool AreCurrency(const Pair& pair) {
  return IsCurrencyItem(pair.one->itemStatus->itemType);
}
bool FreesSomething(const Pair& pair) {
  return !pair.one->itemStatus->itemMoveable || !pair.other->itemStatus->itemMoveable;
}
// The order is the priority. The last entry accepts any pair, so a hint is given whenever there is
// a pair at all.
constexpr bool (*kBestFirst[])(const Pair&) = {AreTools, AreBoxes, AreCurrency, FreesSomething,
                                               [](const Pair&) { return true; }};

// Item types that are worth a tap from these levels on, whatever guests want.
struct Treat {
  int type, level;
};
constexpr Treat kTreats[] = {{MergeItemType::CashBox, 3}, {MergeItemType::EnergyChest, 3}, {MergeItemType::GemPack, 3},
                             {MergeItemType::Cash, 5},    {MergeItemType::Energy, 5},      {MergeItemType::Gem, 5}};

bool IsTreat(const MergeItemStatusModel& item) {
  return std::any_of(std::begin(kTreats), std::end(kTreats),
                     [&](const Treat& treat) { return item.itemType == treat.type && item.itemLevel >= treat.level; });
}

bool Gives(const MergeItemStatusModel& box, int itemType) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (!row) return false;
  const std::vector<std::string> created = engine::Split(row->CreatedItems, ',');
  return std::any_of(created.begin(), created.end(), [&](const std::string& id) {
    // Just the type is compared, so a box counts even if it gives the item at a lower level that
    // must still be merged.
    const DRMergeItem* item = ItemConfig::GetMergeItem(id);
    return item && item->ItemType == itemType;
  });
}

}  // namespace

std::optional<Pair> FindPairs(Board& board, const Orders& orders, bool hasThinkOrder) {
  std::multiset<std::string> kept = HighlightOrderIds(board, orders);
  const bool asksFirst = hasThinkOrder && board.ServesGuests();
  std::vector<Cell*> singles;
  std::vector<Pair> pairs;
  for (Cell& cell : board.Cells()) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    if (cell.blocked || cell.IsEmpty() || item.itemBubble || item.itemType == MergeItemType::MagicBall) continue;
    const auto wanted = kept.find(ItemConfig::GetMergeItemStringId(item));
    if (wanted != kept.end() && cell.HasUsableItem()) {  // nobody can be served a grey one
      // Erasing by iterator removes a single entry. If an id is kept twice, the first two such
      // items are set aside and a third may be merged.
      kept.erase(wanted);
      continue;
    }
    if (asksFirst && !IsInLeftOrder(item, orders.first)) continue;
    // Joins every item before it that has no partner yet
    std::erase_if(singles, [&](Cell* single) {
      const bool fits = Merging::CanMerge(*single->itemStatus, item);
      if (fits) pairs.push_back({single, &cell});
      return fits;
    });
    // Added after the search, so that an item can't be paired with itself.
    singles.push_back(&cell);
  }
  for (const auto isKind : kBestFirst) {
    std::vector<Pair> best;
    std::copy_if(pairs.begin(), pairs.end(), std::back_inserter(best), isKind);
    if (!best.empty()) return PickRandom(best);
  }
  return std::nullopt;
}

Cell* FindTipBox(Board& board, const Orders& orders) {
  std::vector<Cell*> toolBoxes, treats, boxes;
  for (Cell& cell : board.Cells()) {
    const MergeItemStatusModel& item = *cell.itemStatus;
    // A cooldown whose time is over doesn't exclude the box, even if it wasn't ended yet.
    if (!cell.HasUsableItem() || Cooldowns::IsItemCoolingDownRuntime(item)) continue;
    // A cell can be in more than one of these lists; the order of the checks below decides which
    // counts.
    if (item.itemType == MergeItemType::ToolBox) toolBoxes.push_back(&cell);
    if (IsTreat(item)) treats.push_back(&cell);
    if (ItemRules::IsBox(item) && item.itemType != MergeItemType::MagicHat) boxes.push_back(&cell);
  }
  if (!toolBoxes.empty()) return PickRandom(toolBoxes);
  if (!treats.empty()) return PickRandom(treats);
  // Worked out this late because tools and treats don't depend on the orders.
  const std::multiset<std::string> ready = HighlightOrderIds(board, orders);
  for (size_t i = 0; i < orders.guests; ++i) {
    for (const std::string& need : orders.needs[i]) {
      // A need that is already kept is skipped, as is one without an item row. Guests are served
      // from left to right, so the first open need that a box can meet decides.
      const DRMergeItem* item = ready.contains(need) ? nullptr : ItemConfig::GetMergeItem(need);
      if (!item) continue;
      const auto box = std::find_if(boxes.begin(), boxes.end(),
                                    [&](const Cell* one) { return Gives(*one->itemStatus, item->ItemType); });
      if (box != boxes.end()) return *box;
    }
  }
  return nullptr;
}

Cell* FindItemToStore(Board& board) {
  Cell* best = nullptr;
  for (Cell& cell : board.Cells()) {
    if (!cell.HasUsableItem() || !MergeStorageManager::Instance().CanPutIntoStorage(*cell.itemStatus)) continue;
    // The comparison is strict, so of equal levels the first on the board stays: levels 5, 7, 7
    // give the first 7.
    if (!best || cell.itemStatus->itemLevel > best->itemStatus->itemLevel) best = &cell;
  }
  return best;
}

}  // namespace game::Hints
