#pragma once

#include <vector>

#include "game/dressup/special/ChoiceBar.h"
#include "game/dressup/special/SpecialTaskDialog.h"

namespace game {

/// A task that begins with a choice in the bar below. A tapped choice is previewed at once. When the player confirms
/// it, the work is done on the screen.
class ChoiceTaskDialog : public SpecialTaskDialog {
  PARTS((ChoiceBar, BottomeBar))
  CLICKS(ClickConfirm)

 public:
  void ClickConfirm();
  void TapNext() override;

 protected:
  ChoiceBar& Bar() const { return *BottomeBar; }

  void Begin() final;
  /// Sets up the place as the player left it, and returns what can be chosen there now.
  virtual std::vector<TaskChoice> Prepare() = 0;
  /// Previews a choice. `isTap` is false for the first choice, which is selected when the screen opens.
  virtual void Choose(int choice, bool isTap) = 0;
  /// Whether the first choice is selected when the screen opens.
  virtual bool SelectsFirst() const { return true; }
  /// Whether the bar slides away when the player confirms. Otherwise it stays as long as the screen.
  virtual bool HidesBar() const { return true; }
  /// Shows how the work is done.
  virtual engine::Routine Act() = 0;

 private:
  void Tap(int choice);
  engine::Routine Perform();
};

}  // namespace game
