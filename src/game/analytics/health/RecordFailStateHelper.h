#pragma once

#include <string>

/// Steps that may never end: entered before they begin and removed when they are done. What is still there at the next
/// start is reported as failed.
namespace game::RecordFailStateHelper {

/// Reports and forgets. Once, when the game starts.
void Init();
/// A name that is there keeps its first value.
void AddRecordName(const std::string& name, const std::string& value = "");
bool ContainRecordName(const std::string& name);
void RemoveRecordName(const std::string& name);

}  // namespace game::RecordFailStateHelper
