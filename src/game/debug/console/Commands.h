#pragma once

#include <string>

#include "game/ui/UGuiForm.h"

namespace game {

/// Runs a command line such as "addcoin:500": a word, then up to two arguments. An argument that should be a number but
/// isn't ends the command with an error. Whatever it did before that stays done.
void ParseCommandWithParm(UGuiForm& screen, const std::string& line);

}  // namespace game
