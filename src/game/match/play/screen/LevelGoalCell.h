#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/match/play/rules/LevelRecord.h"

namespace game {

/// Something that the player still has to find. What was found flies here, and counts when it arrives.
class LevelGoalCell : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Left), (engine::SceneObject, Tick))

 public:
  void Show(const LevelGoal& goal);
  Tile What() const { return goal_.what; }
  /// Returns whether nothing is on its way here.
  bool IsAtRest() const { return inFlight_ == 0; }
  /// Lets one fly here from that point after `delay` seconds.
  void Expect(engine::Vec2 from, float delay);

 private:
  engine::Routine Fetch(engine::Vec2 from, float delay);
  void OnArrived();
  void Refresh();

  LevelGoal goal_;
  int inFlight_ = 0;
};

}  // namespace game
