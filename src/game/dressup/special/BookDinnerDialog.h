#pragma once

#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/dressup/special/ChoiceTaskDialog.h"

namespace game {

/// The player books a table for the wedding and lays it, step by step: first the place, then everything on the table.
class BookDinnerDialog : public ChoiceTaskDialog {
 public:
  static engine::Value Sample() { return SampleOf(TaskTypeDinner); }

 protected:
  std::vector<TaskChoice> Prepare() override;
  void Choose(int choice, bool isTap) override;
  engine::Routine Act() override;
  /// Nobody comments on the table.
  void End() override { Leave(); }

 private:
  std::vector<const DRDinnerSkin*> rows_;
};

}  // namespace game
