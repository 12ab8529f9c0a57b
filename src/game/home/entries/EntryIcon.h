#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A button at the side of the home page. The name of its object selects its HomeEntry.
class EntryIcon : public engine::Component {
  PARTS((engine::Optional<engine::Label>, Label), (engine::Optional<engine::SceneObject>, RedPoint),
        (engine::Optional<engine::SceneObject>, NewTag), (engine::Optional<engine::SceneObject>, Arrow),
        (engine::Optional<engine::Image>, Icon))

 public:
  void OnCreated() override;
  /// Shows or hides the button as its HomeEntry says, and updates its dot, icon and remaining time. Returns whether it
  /// is shown.
  bool CheckAndResetStatus();

 private:
  void Open();
};

}  // namespace game
