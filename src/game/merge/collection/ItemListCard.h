#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// An item with a caption below it.
class CaptionedItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Word))

 public:
  void Show(const std::string& configId, const std::string& word);
};

/// A titled card with a row of items. It is hidden if there are none.
class ItemListCard : public engine::Component {
  PARTS((engine::SceneObject, Items), (CaptionedItem, Item))

 public:
  /// There may be fewer `words` than items.
  void ShowItems(const std::vector<std::string>& configIds, const std::vector<std::string>& words = {});
};

}  // namespace game
