#pragma once

#include <string>
#include <vector>

#include "engine/base/run/Log.h"

/// Records every warning and error of this run. The list must outlive the run.
inline void NoteComplaints(std::vector<std::string>& list) {
  engine::Log::Instance().Listeners.Add([&list](const std::string& text, const std::string&, engine::LogType type) {
    if (type != engine::LogType::Log) list.push_back(text);
  });
}
