#pragma once

#include <vector>

#include "engine/ui/layout/Binding.h"

namespace game {

struct DressUpSectionModel;

/// On the home page: how a task that was paid shall look. What is tapped is worn at once, and kept when the player says
/// so.
class ChangeSkinView : public engine::Component {
 public:
  /// From a paid task to whatever it leads to: a choice, a dialog of its own, or a change without a choice.
  void RouteToSkinView(const DressUpSectionModel& model);
  /// Chooses anew for a task that was done before.
  void ChangeAgain(const DressUpSectionModel& model);
  /// Without a choice: as it was before.
  void CloseSkinView();
  /// For guides.
  std::vector<engine::SceneObject*> GetTaskSkinCells() const;
};

}  // namespace game
