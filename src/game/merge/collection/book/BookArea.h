#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/merge/collection/book/BookCell.h"

namespace game {

/// A chain of items on a page of the book, with a count of those discovered.
class BookArea : public engine::Component {
  PARTS((engine::Label, Title), (engine::Label, Sum), (engine::SceneObject, GoodContent), (BookCell, Cell))

 public:
  /// Makes the card as high as its chain. Call this once, before the card is copied.
  void GrowWithChain();
  /// `area` is any item of the chain. `initCell` is called for each of its cells.
  void Show(const DRMergeCollection& area, const std::function<void(BookCell&)>& initCell);
};

}  // namespace game
