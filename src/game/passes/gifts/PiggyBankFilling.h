#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Fills the piggy bank on the home page. After a task, gems fly into it as soon as the player can see that.
class PiggyBankFilling : public engine::Component {
  PARTS((engine::SceneObject, Bubble), (engine::Label, Count), (engine::Label, Tip),
        (engine::Several<engine::SceneObject>, Gems), (engine::SceneObject, FlyTarget))

 public:
  /// Records that the player has opened the piggy bank. Until then its button glitters.
  static void SetClicked();

  void OnEnabled() override;

 private:
  void UpdateDiamondCount();
  engine::Routine Fill(int added, int count);
  void HideBubble() const;
  /// Lets a gem drop and jump into the piggy bank.
  void Throw(engine::SceneObject& gem, float delay) const;

  engine::RoutineHandle filling_;
};

}  // namespace game
