#pragma once

#include <string>

#include "game/ui/UGuiForm.h"

namespace game {

/// Does what a line such as "addcoin:500" says: a word, then up to two arguments. A number that is none ends the
/// command with an error; whatever was done before it stays done.
void ParseCommandWithParm(UGuiForm& screen, const std::string& line);

/// "promotion:participants:7": asks the server about its prizes, as their pages would. The answer comes into the
/// testers' journal. "promotion:film" shows a film for one.
void ShowPromotion(const std::string& action, const std::string& task);

}  // namespace game
