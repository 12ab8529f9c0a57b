/*
 * Lays out the linked rows of an item as cells in a grid and hands the cells back in the same
 * order. OnCreated has to run before Show, because it records the full cell size that Show
 * measures from.
 */
#include "game/merge/collection/ItemChain.h"

#include <algorithm>

#include "engine/ui/arrange/Grid.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void ItemChain::OnCreated() {
  cell_ = engine::RequirePart<engine::Grid>(Object()).CellSize();
  engine::GrowWithContent(Object(), false, true);
}

std::vector<IconGoodsPart*> ItemChain::Show(const std::string& itemId, const std::string& freeId) {
  constexpr float kRoomForPrice = 9;
  const CollectionManager::Rows rows = CollectionManager::Instance().GetItemsLink(itemId);
  const int count = static_cast<int>(rows.size());
  auto& grid = engine::RequirePart<engine::Grid>(Object());
  const int columns = std::max(grid.Columns(), 1);
  std::vector<IconGoodsPart*> cells;
  UIExtension::ResumeChildren(count, ChainCell->Object(), Object(), [&](int i, engine::SceneObject& object) {
    cells.push_back(object.Get<IconGoodsPart>());
    // No arrow follows the last cell of a grid row or the last cell of the chain: with 5 columns
    // and 7 items, cells 4 and 6 go without.
    const bool endsRow = (i + 1) % columns == 0 || i == count - 1;
    const std::string& id = rows[i]->ItemID;
    cells.back()->Init(*rows[i], {.selected = id == itemId, .hasArrow = !endsRow, .isFree = id == freeId});
  });
  const bool hasPrice = std::any_of(cells.begin(), cells.end(), [](const auto* cell) { return cell->Offer(); });
  // Subtracts from the stored size, not from the grid's current one, so showing chains without
  // prices repeatedly doesn't shrink the cells further.
  grid.SetCellSize(hasPrice ? cell_ : cell_ - engine::Vec2{0, kRoomForPrice});
  return cells;
}

}  // namespace game
