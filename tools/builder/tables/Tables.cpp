#include "builder/tables/Tables.h"

#include <set>

#include "engine/ui/layout/reading/LayoutKeys.h"

namespace builder {
namespace {

using framework::Column;
using framework::Columns;

constexpr std::string_view kId = "Id";

// A file whose columns are known by the names in its first line.
class Sheet {
 public:
  explicit Sheet(const fs::path& file) : file_(file), lines_(ReadCsv(file)) {
    std::erase_if(lines_, [](const Row& row) { return row.cells.front().starts_with('#'); });
    if (lines_.empty()) throw ContentError(file, 1, 1, "the first line must name the columns");
  }

  const std::vector<std::string>& Names() const { return lines_.front().cells; }
  // Returns the index of a column, or the number of columns if there is none of this name.
  size_t Find(std::string_view name) const {
    return static_cast<size_t>(std::find(Names().begin(), Names().end(), name) - Names().begin());
  }
  std::vector<Row> Rows() const { return {lines_.begin() + 1, lines_.end()}; }

  [[noreturn]] void Fail(const Row& row, size_t cell, const std::string& message) const {
    throw ContentError(file_, row.line, row.columns[std::min(cell, row.columns.size() - 1)], message);
  }
  [[noreturn]] void FailName(size_t cell, const std::string& message) const { Fail(lines_.front(), cell, message); }
  void CheckLength(const Row& row) const {
    if (row.cells.size() == Names().size()) return;
    Fail(row, Names().size(),
         "has " + std::to_string(row.cells.size()) + " cells instead of " + std::to_string(Names().size()));
  }

 private:
  fs::path file_;
  std::vector<Row> lines_;
};

std::vector<const Column*> FindColumns(const Sheet& sheet, const Columns& columns) {
  std::vector<std::string_view> known;
  for (const Column& column : columns) known.push_back(column.name);
  std::vector<const Column*> found;
  std::set<std::string> named;
  for (const std::string& name : sheet.Names()) {
    const Column* column = framework::FindColumn(columns, name);
    if (!column) sheet.FailName(found.size(), "there is no column \"" + name + "\"" + engine::SuggestName(name, known));
    if (!named.insert(name).second) sheet.FailName(found.size(), "the column \"" + name + "\" appears twice");
    found.push_back(column);
  }
  if (!named.contains(std::string(kId))) sheet.FailName(0, "the column \"Id\" is missing");
  return found;
}

}  // namespace

Place PlaceInSheet(const fs::path& file, int id, std::string_view column) {
  const Sheet sheet(file);
  const size_t ids = sheet.Find(kId), cell = sheet.Find(column);
  for (const Row& row : sheet.Rows()) {
    if (row.cells.at(ids) == std::to_string(id)) return {row.line, cell < row.columns.size() ? row.columns[cell] : 0};
  }
  return {0, 0};
}

ContentError MistakeInRow(const fs::path& file, int id, std::string_view column, const std::string& message) {
  const Place place = PlaceInSheet(file, id, column);
  return {file, place.line, place.column, column.empty() ? message : std::string(column) + ": " + message};
}

void ReadSheet(const fs::path& file, const Columns& known,
               const std::function<void(const std::function<void(void* row)>& fill)>& add) {
  const Sheet sheet(file);
  const std::vector<const Column*> columns = FindColumns(sheet, known);
  std::set<std::string> ids;
  for (const Row& line : sheet.Rows()) {
    sheet.CheckLength(line);
    size_t cell = 0;
    try {
      add([&](void* row) {
        for (; cell < columns.size(); ++cell) {
          // An empty cell keeps the default, even if a number is expected.
          if (!line.cells[cell].empty()) {
            columns[cell]->kind->parse(columns[cell]->CellOf(row), line.cells[cell]);
            if (columns[cell]->IsBelowZero(row)) throw std::invalid_argument(framework::kBelowZero);
          } else if (columns[cell]->name == kId) {
            throw std::invalid_argument("every row needs one");
          }
          if (columns[cell]->name == kId && !ids.insert(line.cells[cell]).second)
            throw std::invalid_argument(line.cells[cell] + " appears twice");
        }
        cell = 0;
      });
    } catch (const std::exception& error) {
      sheet.Fail(line, cell, sheet.Names()[cell] + ": " + error.what());
    }
  }
}

std::unique_ptr<framework::AnyTable> BuildTable(const fs::path& file, const framework::TableClass& rows) {
  std::unique_ptr<framework::AnyTable> table = rows.make(rows.name);
  ReadSheet(file, rows.columns, [&](const auto& fill) { table->AddRow(fill); });
  return table;
}

std::string BuildConfig(const fs::path& file) {
  const Sheet sheet(file);
  if (sheet.Names() != std::vector<std::string>{"Name", "Value"}) sheet.FailName(0, "the columns must be Name,Value");
  std::string text;
  std::set<std::string> names;
  for (const Row& row : sheet.Rows()) {
    sheet.CheckLength(row);
    for (size_t i = 0; i < row.cells.size(); ++i) {
      if (row.cells[i].find_first_of("|\r\n") != std::string::npos)
        sheet.Fail(row, i, "can't contain \"|\" or a line break");
    }
    if (!names.insert(row.cells[0]).second) sheet.Fail(row, 0, "\"" + row.cells[0] + "\" appears twice");
    text += "||" + row.cells[0] + "|" + row.cells[1] + "\n";
  }
  return text;
}

}  // namespace builder
