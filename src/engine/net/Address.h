#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Appends the query to an address and escapes it.
std::string WithQuery(std::string address, const std::vector<std::pair<std::string, std::string>>& query);

/// Removes the query, which may hold secrets. For error messages and records.
std::string WithoutQuery(std::string address);

/// Whether requests to an address are allowed: https to anywhere, http only to this computer.
bool IsAllowedAddress(const std::string& address);

/// Whether both addresses have the same scheme, host and port.
bool SameHost(const std::string& one, const std::string& other);

}  // namespace engine
