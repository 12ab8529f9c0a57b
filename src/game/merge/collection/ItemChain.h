#pragma once

#include <string>
#include <vector>

#include "game/merge/collection/IconGoodsPart.h"

namespace game {

/// All levels of an item, in rows of five.
class ItemChain : public engine::Component {
  PARTS((IconGoodsPart, ChainCell))

 public:
  /// Shows the chain of this item, with the item itself highlighted. One piece of `freeId` costs nothing. Returns the
  /// cells.
  std::vector<IconGoodsPart*> Show(const std::string& itemId, const std::string& freeId = "");

  void OnCreated() override;

 private:
  engine::Vec2 cell_;  ///< size of a cell, including room for a price
};

}  // namespace game
