#pragma once

#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/dialogs/LevelDialogs.h"

namespace game {

/// Something to find in a level, and how many.
class NeedCell : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Left))

 public:
  /// One for each, in a list whose first part is the template.
  static void ShowAll(const std::vector<LevelNeed>& needs, engine::SceneObject& list);
};

}  // namespace game
