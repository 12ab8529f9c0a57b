#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// An item that a letter needs, with a tick once the player has it.
class BranchStoryTaskItem : public engine::Component {
  PARTS((engine::Image, iconImg), (engine::SceneObject, completeImg))

 public:
  /// Shows one of `places` for each piece in `needs`, and hides the others.
  static void ShowAll(const std::vector<engine::Ref<BranchStoryTaskItem>>& places,
                      const std::vector<std::string>& needs);
};

}  // namespace game
