#include "framework/data/Columns.h"

#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "framework/Error.h"
#include "framework/data/Bytes.h"

namespace framework {
namespace {

std::string PlaceOf(const Column& column, const Columns& columns, const void* row) {
  const Column& id = columns.front();
  if (&column == &id) return std::string(column.name);
  return engine::Format("{0} in row {1}", column.name, *static_cast<const int*>(id.CellOf(row)));
}

// Fills one cell after the other. Errors say in which one they occurred.
template <class Fill>
void FillRow(const Columns& columns, const void* row, Fill&& fill) {
  for (const Column& column : columns) {
    try {
      fill(column);
      if (column.IsBelowZero(row)) throw Error(kBelowZero);  // paying such a price would give the player money
    } catch (const std::exception& thrown) {
      throw Error(PlaceOf(column, columns, row) + ": " + thrown.what());
    }
  }
}

}  // namespace

void AddColumn(Columns& columns, std::string_view name, const CellKind& kind, const void* row, const void* cell) {
  columns.push_back({name, &kind, static_cast<size_t>(static_cast<const char*>(cell) - static_cast<const char*>(row))});
}

void MarkAmounts(Columns& columns, std::string_view names) {
  for (const std::string& amount : engine::Split(names, ',')) {
    const std::string_view name = engine::Trim(amount);
    const auto named =
        std::find_if(columns.begin(), columns.end(), [&](const Column& one) { return one.name == name; });
    if (named == columns.end()) throw std::logic_error("no column is called " + std::string(name));
    named->isAmount = true;
  }
}

const Column* FindColumn(const Columns& columns, std::string_view name) {
  const auto found = std::find_if(columns.begin(), columns.end(), [&](const Column& one) { return one.name == name; });
  return found == columns.end() ? nullptr : &*found;
}

void ReadRow(const Columns& columns, void* row, ByteReader& from, const TextPool& pool) {
  FillRow(columns, row, [&](const Column& column) { column.kind->read(column.CellOf(row), from, pool); });
}

void WriteRow(const Columns& columns, const void* row, ByteWriter& to, TextPool& pool) {
  for (const Column& column : columns) column.kind->write(column.CellOf(row), to, pool);
}

void ParseRow(const Columns& columns, void* row, std::string_view line) {
  const std::vector<std::string> cells = engine::Split(line, '|');
  size_t next = 1;
  FillRow(columns, row, [&](const Column& column) {
    if (next == cells.size()) throw Error("The line has no cell for it.");
    std::string_view cell = cells[next++];
    while (cell.starts_with('"')) cell.remove_prefix(1);
    while (cell.ends_with('"')) cell.remove_suffix(1);
    column.kind->parse(column.CellOf(row), cell);
  });
}

ColumnGroup::ColumnGroup(const Columns& columns, std::string_view name, const CellKind& kind) : name_(name) {
  for (const Column& column : columns) {
    if (!column.name.starts_with(name) || column.kind != &kind) continue;
    const std::string_view number = column.name.substr(name.size());
    if (number.empty() || number.find_first_not_of("0123456789") != number.npos) continue;
    members_.push_back({engine::Parse<int>(number), &column});
  }
}

const void* ColumnGroup::WithNumber(const void* row, int number) const {
  const auto found =
      std::find_if(members_.begin(), members_.end(), [&](const Member& one) { return one.number == number; });
  if (found == members_.end()) throw Error(engine::Format("Get{0} with invalid id '{1}'.", name_, number));
  return found->column->CellOf(row);
}

const void* ColumnGroup::At(const void* row, int index) const {
  if (index < 0 || index >= Count()) throw Error(engine::Format("Get{0}At with invalid index '{1}'.", name_, index));
  return members_[index].column->CellOf(row);
}

}  // namespace framework
