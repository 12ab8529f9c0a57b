#pragma once

#include <functional>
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
  bool HidesBar() const override { return false; }
  void End() override { Leave(); }
  /// The character comments on her nails on the home page, whose panels wait until then: she would cover them.
  void AfterClosing(std::function<void()> comeBack) override;

 private:
  engine::Routine Paint();

  engine::RoutineHandle painting_;
};

}  // namespace game
