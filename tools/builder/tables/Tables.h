#pragma once

#include <functional>
#include <vector>

#include "builder/Content.h"
#include "framework/data/TableClasses.h"

namespace builder {

/// Reads a CSV file whose first line names columns: `add` gets a filler for each further line, in order.
void ReadSheet(const fs::path& file, const framework::Columns& columns,
               const std::function<void(const std::function<void(void* row)>& fill)>& add);

/// What people wrote, without anything computed.
template <framework::TableRow Row>
std::vector<Row> ReadRows(const fs::path& file) {
  std::vector<Row> rows;
  ReadSheet(file, framework::ColumnsOf<Row>(), [&](const auto& fill) { fill(&rows.emplace_back()); });
  return rows;
}

/// Where the row with this id is written, and the cell if the file has this column; line 0 if it is nowhere.
Place PlaceInSheet(const fs::path& file, int id, std::string_view column);
/// A mistake in that row.
ContentError MistakeInRow(const fs::path& file, int id, std::string_view column, const std::string& message);

/// The finished table that people write as CSV: the first line names the columns that the file gives, in any
/// order; all others keep the defaults of the row class. Lines that begin with "#" are remarks. Mistakes throw
/// ContentError.
std::unique_ptr<framework::AnyTable> BuildTable(const fs::path& file, const framework::TableClass& rows);

/// The configuration "GlobalConfig" from the columns Name and Value.
std::string BuildConfig(const fs::path& file);

}  // namespace builder
