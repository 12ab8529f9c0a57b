#pragma once

#include <span>
#include <string>

#include "engine/ui/controls/InputField.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// What a tester has typed, and the screen on which he did.
class TesterInput {
 public:
  TesterInput(UGuiForm& screen, engine::InputField& field) : screen_(screen), field_(field) {}

  const std::string& Text() const { return field_.Text(); }
  void SetText(std::string_view text) const { field_.SetText(text); }
  /// 0 for a text that is none.
  int Number() const;
  void CloseScreen() const { screen_.Close(); }

 private:
  UGuiForm& screen_;
  engine::InputField& field_;
};

/// A button on a screen for testers; "Btn" follows in the layout.
struct TesterAction {
  const char* name;
  void (*act)(const TesterInput& input);
  bool needsPlayer = true;
};

/// Not in the very first story: nothing of the player is there yet. The tester is told so.
bool HasPlayer();

/// Buttons read the field when they are tapped.
void BindTesterActions(UGuiForm& screen, engine::InputField& field, std::span<const TesterAction> actions);

}  // namespace game
