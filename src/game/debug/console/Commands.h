#pragma once

#include <string>

#include "game/ui/UGuiForm.h"

namespace game {

/// Does what a line such as "addcoin:500" says: a word, then up to two arguments. A number that is none ends the
/// command with an error; whatever was done before it stays done.
void ParseCommandWithParm(UGuiForm& screen, const std::string& line);

/// "promotion:participants:7": asks the server about its prizes. The answer comes into the testers' journal.
void ShowPromotion(const std::string& action, const std::string& task);

}  // namespace game
