#pragma once

#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The experiments with their groups. A tester may put the player into any group; it counts when that is decided next.
class ExperimentView : public engine::Component {
  PARTS((engine::Toggle, ToggleOnLine), (engine::Toggle, ToggleOffLine), (engine::Toggle, TogglePhy),
        (engine::SceneObject, SectionList), (engine::SceneObject, Section))

 public:
  void OnFirstFrame() override;

 private:
  /// Of one kind, as the table numbers them.
  void Fill(int showGroup);
};

}  // namespace game
