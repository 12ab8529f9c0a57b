#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A thing with a word below it.
class ThingCell : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Word))

 public:
  void Show(const std::string& configId, const std::string& word);
};

/// A card with a title and things side by side; gone when there are none.
class ThingRow : public engine::Component {
  PARTS((engine::SceneObject, Things), (ThingCell, Thing))

 public:
  /// `words` may be fewer than the things.
  void ShowItems(const std::vector<std::string>& configIds, const std::vector<std::string>& words = {});
};

}  // namespace game
