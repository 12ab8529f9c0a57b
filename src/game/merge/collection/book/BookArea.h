#pragma once

#include <functional>

#include "engine/ui/graphics/Label.h"
#include "game/merge/collection/book/BookCell.h"

namespace game {

/// A chain of things on a page of the book, and how many of them the player has met.
class BookArea : public engine::Component {
  PARTS((engine::Label, Title), (engine::Label, Sum), (engine::SceneObject, goodContent), (BookCell, Cell))

 public:
  /// The card is then as high as its chain. Once, before there are copies of it.
  void GrowWithChain();
  /// `area` is any thing of the chain; `use` gets each of its cells.
  void Show(const DRMergeCollection& area, const std::function<void(BookCell&)>& use);
};

}  // namespace game
