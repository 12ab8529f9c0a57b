#pragma once

#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/JsonValue.h"

namespace builder {

namespace fs = std::filesystem;
using Json = engine::Json;

/// A mistake in a content file. `what()` reads "file:line:column: message"; line and column count from 1, 0 = not
/// known.
class ContentError : public std::runtime_error {
 public:
  ContentError(const fs::path& file, int line, int column, const std::string& message);
  /// The same place, with more to say about it.
  ContentError(const ContentError& place, const std::string& message)
      : std::runtime_error(std::string(place.what()) + ": " + message) {}
};

struct Place {
  int line = 1, column = 1;
};
Place PlaceOf(std::string_view text, size_t position);

std::string ReadText(const fs::path& file);
Json ReadJson(const fs::path& file);

struct Row {
  int line = 0;
  std::vector<std::string> cells;
  std::vector<int> columns;  ///< where each cell begins in its line, from 1
};
/// The rows of a CSV file; cells may stand in quotes, with commas and line breaks inside.
std::vector<Row> ReadCsv(const fs::path& file);

}  // namespace builder
