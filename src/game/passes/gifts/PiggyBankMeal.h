#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Beside the pig on the home page: gems fly into it after a task, as soon as the player can see that.
class PiggyBankMeal : public engine::Component {
  PARTS((engine::SceneObject, Bubble), (engine::Label, Count), (engine::Label, Tip))

 public:
  /// The player has looked at it once. Until then it glitters.
  static void SetClicked();

  void OnEnabled() override;

 private:
  void Look();
  engine::Routine Eat(int added, int count);

  engine::RoutineHandle eating_;
};

}  // namespace game
