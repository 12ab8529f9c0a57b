#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Replaces all but the last four characters with "*".
std::string Masked(std::string_view secret);

/// From now on, masks this text wherever it appears in log lines and records.
void RegisterSecret(std::string_view secret);
/// Masks everything passed to RegisterSecret(), and the names in e-mail addresses.
std::string WithoutSecrets(std::string text);

}  // namespace engine
