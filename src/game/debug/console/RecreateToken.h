#pragma once

#include <string>

namespace game {

/// Has the maker's server give a new account to a phone of that name, which nobody owns. Its token is only told,
/// masked.
void RecreateToken(const std::string& phone);

}  // namespace game
