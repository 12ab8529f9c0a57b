#pragma once

#include <functional>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/dialogs/LevelDialogs.h"

namespace game {

/// A thing to be found or to come along, and how many.
class NeedCell : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Left))

 public:
  /// One for each, in a list whose first part is the template. `click` is told which one was tapped.
  static void ShowAll(const std::vector<LevelNeed>& needs, engine::SceneObject& list,
                      const std::function<void(int)>& click = {});
};

}  // namespace game
