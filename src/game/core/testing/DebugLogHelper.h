#pragma once

#include <string>
#include <string_view>
#include <vector>

/// A short log for testers, which is kept between runs: what the debug tools did and what some features decided.
namespace game::DebugLogHelper {

/// Logs `text` as a command that was carried out.
void LogCommond(std::string_view text);
void RawLogCommond(std::string_view text);
/// Returns the oldest entry first. An "&" in a text starts a new entry; an empty log has one empty entry.
std::vector<std::string> GetLogCommond();
void ClearLog();

}  // namespace game::DebugLogHelper

/// The older way to write and read the same log. Its entries are separated by blanks.
namespace game::CommondDebugLog {

void LogCommond(std::string_view text);
/// Writes all entries to the engine's log.
void ReadCommond();

}  // namespace game::CommondDebugLog
