/*
 * Shows one chain of the book as a titled card with a discovered/total count and a grid of cells.
 * Show passes each cell to the caller's callback after filling it, so the callback can already
 * rely on the cell's item.
 */
#include "game/merge/collection/book/BookArea.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "engine/ui/arrange/Grid.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void BookArea::GrowWithChain() {
  engine::GrowWithContent(Object(), false, true);
  engine::GrowWithContent(*GoodContent, false, true);
}

void BookArea::Show(const DRMergeCollection& area, const std::function<void(BookCell&)>& initCell) {
  const CollectionManager& book = CollectionManager::Instance();
  const CollectionManager::Rows chain = book.GetItems(area.PageOrder, area.AreaOrder);
  const int count = static_cast<int>(chain.size());
  Title->SetText(LocalText(area.AreaLocalID));
  Sum->SetText(engine::Format("{0}/{1}", book.GetAreaHasSum(area.PageOrder, area.AreaOrder), count));

  // At least one column, as the number is a divisor below.
  const int columns = std::max(engine::RequirePart<engine::Grid>(*GoodContent).Columns(), 1);
  UIExtension::ResumeChildren(count, Cell->Object(), *GoodContent, [&](int i, engine::SceneObject& object) {
    BookCell& cell = *object.Get<BookCell>();
    // Arrows stop at the end of a grid row and at the end of the chain: with 5 columns and 8
    // items, cells 4 and 7 have none.
    const bool endsRow = i % columns == columns - 1 || i == count - 1;
    cell.Show(*chain[i], !endsRow);
    initCell(cell);
  });
}

}  // namespace game
