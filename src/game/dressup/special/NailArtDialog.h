#pragma once

#include <vector>

#include "game/dressup/special/ChoiceTaskDialog.h"

namespace game {

/// Ten nails in a close-up. A tapped design is painted at once, one nail after the other.
class NailArtDialog : public ChoiceTaskDialog {
 public:
  static engine::Value Sample() { return SampleOf(TaskTypeNailArt); }

 protected:
  std::vector<TaskChoice> Prepare() override;
  void Choose(int choice, bool isTap) override;
  bool SelectsFirst() const override { return false; }
  engine::Routine Act() override;
  void SaveResult() override;
  void End() override { Leave(); }
  /// Shows the character's hand and what she says about it.
  void ShowOnStage(std::function<void()> done) override;

 private:
  engine::Routine Paint();

  engine::RoutineHandle painting_;
};

}  // namespace game
