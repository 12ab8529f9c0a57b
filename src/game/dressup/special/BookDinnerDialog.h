#pragma once

#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/dressup/special/ChoiceTaskDialog.h"

namespace game {

/// The wedding's table is chosen and laid, step by step: the place first, then what belongs to it.
class BookDinnerDialog : public ChoiceTaskDialog {
 public:
  static engine::Value Sample() { return SampleOf(TaskTypeDinner); }

 protected:
  std::vector<TaskChoice> Prepare() override;
  void Choose(int choice, bool isTap) override;
  engine::Routine Act() override;
  /// Whoever booked says nothing in a bubble.
  void End() override;

 private:
  void Fly(int choice, engine::Vec2 to, float size);
  void Lay(int choice);

  std::vector<const DRDinnerSkin*> rows_;
};

}  // namespace game
