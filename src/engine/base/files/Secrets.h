#pragma once

#include <string>
#include <string_view>

namespace engine {

/// All but the last four characters replaced by "*".
std::string Masked(std::string_view secret);

/// From now on, log lines and records show this text masked, wherever it stands in them.
void KeepSecret(std::string_view secret);
/// Also without the names of mail addresses.
std::string WithoutSecrets(std::string text);

}  // namespace engine
