#pragma once

#include <string>

#include "game/ui/UGuiForm.h"

namespace game {

/// Runs a command line such as "addcoin:500": a word, then up to two arguments. An argument that should be a number but
/// isn't ends the command with an error. Whatever it did before that stays done.
void ParseCommandWithParm(UGuiForm& screen, const std::string& line);

/// Runs "promotion:participants:7", which asks the server about its prizes as the promotion's pages would and writes
/// the answer to the testers' log. "promotion:ad" shows an ad that counts towards a prize.
void ShowPromotion(const std::string& action, const std::string& task);

}  // namespace game
