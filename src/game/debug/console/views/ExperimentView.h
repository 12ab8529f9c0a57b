#pragma once

#include "engine/ui/controls/Toggle.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The experiments and their groups. Testers can put the player in any group, which counts from the next assignment on.
class ExperimentView : public engine::Component {
  PARTS((engine::Toggle, ToggleOnLine), (engine::Toggle, ToggleOffLine), (engine::Toggle, TogglePhy),
        (engine::SceneObject, SectionList), (engine::SceneObject, Section))

 public:
  void OnFirstFrame() override;

 private:
  /// Shows the experiments of one kind, numbered as in the table.
  void Fill(int showGroup);
};

}  // namespace game
