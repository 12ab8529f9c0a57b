#pragma once

#include <string>

namespace game {

/// Asks the account server for a new account, for an imaginary phone with this name. Its token is only shown masked.
void RecreationTokenAction(const std::string& phone);

}  // namespace game
