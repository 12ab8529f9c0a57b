#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Adds the query to an address, escaped.
std::string WithQuery(std::string address, const std::vector<std::pair<std::string, std::string>>& query);

/// For errors and records: a query may hold secrets.
std::string WithoutQuery(std::string address);

/// Https to anywhere, http to this machine only.
bool MayAsk(const std::string& address);

/// Whether both lead to the same scheme, host and port.
bool SameHost(const std::string& one, const std::string& other);

}  // namespace engine
