#pragma once

#include <filesystem>
#include <utility>

#include "engine/app/Options.h"

/// Options for a run without a display or a saved game, always at the same time.
inline engine::Options TestOptions(std::filesystem::path content = {}) {
  engine::Options options;
  options.headless = true;
  options.data.clear();
  options.content = std::move(content);
  options.seed = 1;
  options.time = engine::DateTime::TryParse("2024-05-01 20:30");
  return options;
}
