#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A short journal for testers, which outlives the run: what the debug tools did and what some features decided.
namespace game::DebugLogHelper {

/// As a command that was carried out.
void LogCommond(std::string_view text);
void RawLogCommond(std::string_view text);
/// The oldest first. An "&" in a text begins a new entry; an empty journal has one empty entry.
std::vector<std::string> GetLogCommond();
void ClearLog();

}  // namespace game::DebugLogHelper
