#pragma once

#include <span>
#include <string>

#include "engine/ui/controls/InputField.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// What a tester has typed, and on which screen.
class TesterInput {
 public:
  TesterInput(UGuiForm& screen, engine::InputField& field) : screen_(screen), field_(field) {}

  const std::string& Text() const { return field_.Text(); }
  void SetText(std::string_view text) const { field_.SetText(text); }
  /// Returns 0 if the text isn't a number.
  int Number() const;
  void CloseScreen() const { screen_.Close(); }

 private:
  UGuiForm& screen_;
  engine::InputField& field_;
};

/// A button on a screen for testers. Its name in the layout ends with "Btn".
struct TesterAction {
  enum class Needs { Nothing, Player, Counter };

  const char* name;
  void (*act)(const TesterInput& input);
  Needs needs = Needs::Player;  ///< without it, the button does nothing
};

/// Whether a player is loaded; tells the tester if not. During the very first story there is none yet.
bool HasPlayer();

/// Connects the buttons. Each reads the field at the moment it is tapped.
void BindTesterActions(UGuiForm& screen, engine::InputField& field, std::span<const TesterAction> actions);

}  // namespace game
