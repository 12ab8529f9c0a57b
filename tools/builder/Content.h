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

/// A mistake in a content file. `what()` reads "file:line:column: message". Line and column count from 1; 0 means
/// unknown.
class ContentError : public std::runtime_error {
 public:
  ContentError(const fs::path& file, int line, int column, const std::string& message);
  /// Adds a message to a mistake at the same place.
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
/// Reads the rows of a CSV file. Cells in quotes may contain commas and line breaks.
std::vector<Row> ReadCsv(const fs::path& file);

}  // namespace builder
