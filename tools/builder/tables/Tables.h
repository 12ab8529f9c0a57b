#pragma once

#include <functional>
#include <vector>

#include "builder/Content.h"
#include "framework/data/TableClasses.h"

namespace builder {

/// Reads a CSV file whose first line names the columns. For each further line, `add` gets a function that fills a row.
void ReadSheet(const fs::path& file, const framework::Columns& columns,
               const std::function<void(const std::function<void(void* row)>& fill)>& add);

/// Reads rows as people wrote them, without anything computed.
template <framework::TableRow Row>
std::vector<Row> ReadRows(const fs::path& file) {
  std::vector<Row> rows;
  ReadSheet(file, framework::ColumnsOf<Row>(), [&](const auto& fill) { fill(&rows.emplace_back()); });
  return rows;
}

/// Returns where the row with this id is written, and its cell if the file has this column. The line is 0 if there is
/// no such row.
Place PlaceInSheet(const fs::path& file, int id, std::string_view column);
/// Creates an error for that row.
ContentError MistakeInRow(const fs::path& file, int id, std::string_view column, const std::string& message);

/// Builds a table from a CSV file. The first line names its columns, in any order; all others keep the defaults of the
/// row class. Lines that begin with "#" are comments. Mistakes throw ContentError.
std::unique_ptr<framework::AnyTable> BuildTable(const fs::path& file, const framework::TableClass& rows);

/// Builds the configuration "GlobalConfig" from the columns Name and Value.
std::string BuildConfig(const fs::path& file);

}  // namespace builder
