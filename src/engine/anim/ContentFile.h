#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "engine/base/files/Files.h"
#include "engine/base/run/Log.h"
#include "engine/base/text/Json.h"

namespace engine {

/// Passes a JSON file of the content to `read(json)`. Logs whatever is missing or wrong, with the file's name.
template <class F>
void ReadContent(std::string_view file, F&& read) {
  const std::optional<std::string> text = Files::Instance().Content().Read(file);
  if (!text) return Log::Error("The content has no file " + std::string(file) + ".");
  std::string problem;
  const std::optional<Json> json = ParseJson(*text, problem);
  if (!json) return Log::Error(std::string(file) + ": " + problem);
  try {
    read(*json);
  } catch (const std::exception& thrown) {
    Log::Error(std::string(file) + ": " + thrown.what());
  }
}

}  // namespace engine
