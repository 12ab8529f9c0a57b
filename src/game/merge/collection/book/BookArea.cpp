#include "game/merge/collection/book/BookArea.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "engine/ui/arrange/Grid.h"
#include "engine/ui/arrange/LayoutParts.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/LocalText.h"
#include "game/merge/collection/CollectionManager.h"
#include "game/merge/collection/MergeCollProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"

namespace game {

void BookArea::GrowWithChain() {
  engine::GrowWithContent(Object(), false, true);
  engine::GrowWithContent(*goodContent, false, true);
}

void BookArea::Show(const DRMergeCollection& area, const std::function<void(BookCell&)>& initCell) {
  const MergeCollProxy& discoveries = *ProxyManager::Get<MergeCollProxy>();
  const CollectionManager::Rows chain = CollectionManager::Instance().GetItemsLink(area.ItemID);
  const int count = static_cast<int>(chain.size());
  const auto discovered = std::count_if(chain.begin(), chain.end(),
                                        [&](const auto* item) { return discoveries.IsDiscovered(item->ItemID); });
  Title->SetText(LocalText(area.AreaLocalID));
  Sum->SetText(engine::Format("{0}/{1}", discovered, count));

  const int columns = std::max(engine::RequirePart<engine::Grid>(*goodContent).Columns(), 1);
  UIExtension::ResumeChildren(count, Cell->Object(), *goodContent, [&](int i, engine::SceneObject& object) {
    BookCell& cell = *object.Get<BookCell>();
    const bool endsRow = i % columns == columns - 1 || i == count - 1;
    cell.Show(*chain[i], !endsRow);
    initCell(cell);
  });
}

}  // namespace game
