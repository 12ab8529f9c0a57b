#pragma once

#include <vector>

#include "game/dressup/special/ChoiceBar.h"
#include "game/dressup/special/SpecialTaskDialog.h"

namespace game {

/// A task in which something is chosen first, in the bar below. What is tapped can be seen at once; when the player
/// says so, it is done before his eyes.
class ChoiceTaskDialog : public SpecialTaskDialog {
  PARTS((ChoiceBar, BottomeBar))
  CLICKS(ClickConfirm)

 public:
  void ClickConfirm();
  void GoOn() override;

 protected:
  ChoiceBar& Bar() const { return *BottomeBar; }

  void Begin() final;
  /// The place as it was left, and what can be done there now.
  virtual std::vector<TaskChoice> Prepare() = 0;
  /// `isTap`: by the player; else it is the first one, as the screen opens.
  virtual void Choose(int choice, bool isTap) = 0;
  /// The first one is chosen as the screen opens.
  virtual bool ChoosesFirst() const { return true; }
  /// How it is done.
  virtual engine::Routine Act() = 0;

 private:
  void Tap(int choice);
  engine::Routine Do();
};

}  // namespace game
