#pragma once

#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/dialogs/LevelDialogs.h"

namespace game {

/// Shows a LevelNeed: an item and how many of it.
class NeedCell : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Left))

 public:
  /// Shows a cell for each item, in a list whose first child is the template.
  static void ShowAll(const std::vector<LevelNeed>& needs, engine::SceneObject& list);
};

}  // namespace game
