#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// One thing that a letter asks for, with a tick once it is there.
class BranchStoryTaskItem : public engine::Component {
  PARTS((engine::Image, iconImg), (engine::SceneObject, completeImg))

 public:
  /// Shows one place for each piece; those behind them close up.
  static void ShowAll(const std::vector<engine::Ref<BranchStoryTaskItem>>& places,
                      const std::vector<std::string>& needs);
};

}  // namespace game
