#pragma once

#include <string>

/// Finds steps that never finished. Add a name before a step begins and remove it when the step is done. Names that are
/// still there at the next start are reported as failed.
namespace game::RecordFailStateHelper {

/// Reports the names left by the last run and clears them. Called once at startup.
void Init();
/// A name that was already added keeps its first value.
void AddRecordName(const std::string& name, const std::string& value = "");
bool ContainRecordName(const std::string& name);
void RemoveRecordName(const std::string& name);

}  // namespace game::RecordFailStateHelper
