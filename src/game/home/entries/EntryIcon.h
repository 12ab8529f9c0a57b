#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A button at the sides of the home page. Its name says which of the HomeEntries it is.
class EntryIcon : public engine::Component {
  PARTS((engine::Optional<engine::Label>, Label), (engine::Optional<engine::SceneObject>, RedPoint),
        (engine::Optional<engine::SceneObject>, NewTag), (engine::Optional<engine::SceneObject>, Arrow),
        (engine::Optional<engine::Image>, Icon))

 public:
  void OnCreated() override;
  /// Shows or hides itself by the rule of its room, with its dot and its time. True when it is there.
  bool CheckAndResetStatus();

 private:
  void Open();
};

}  // namespace game
