#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/TypeName.h"
#include "framework/Error.h"
#include "framework/data/DataTableComponent.h"
#include "game/core/GameEntry.h"

/// Look-ups in tables. Rows keep their address until the game ends, except those of ProcedurePreloadNext::kStartTables,
/// which are read twice.
namespace game {

/// Returns nullptr for an unknown id, and while the table is not loaded.
template <framework::TableRow Row>
const Row* FindRow(int id) {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  return table ? table->Get(id) : nullptr;
}
/// Returns the first row that passes `test(row)`, or nullptr.
template <framework::TableRow Row, std::predicate<const Row&> Test>
const Row* FindRow(Test&& test) {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  return table ? table->First(test) : nullptr;
}

// These throw if the table is missing or the id is unknown

template <framework::TableRow Row>
const framework::DataTable<Row>& RequireTable() {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  if (!table) throw framework::Error("missing table " + engine::TypeName(typeid(Row)));
  return *table;
}
template <framework::TableRow Row>
const Row& RequireRow(int id) {
  const Row* row = RequireTable<Row>().Get(id);
  if (row) return *row;
  throw framework::Error("table " + engine::TypeName(typeid(Row)) + " missing data, id=" + std::to_string(id));
}
/// Returns all rows in the order of the file.
template <framework::TableRow Row>
const std::vector<const Row*>& All() {
  return RequireTable<Row>().All();
}
/// Returns the rows that pass `test(row)`.
template <framework::TableRow Row, std::predicate<const Row&> Test>
std::vector<const Row*> All(Test&& test) {
  return RequireTable<Row>().Where(test);
}

/// Marks a name, path or text in a table as missing. An empty cell means the same, except for texts with a text key
/// beside them: those come from the language files.
inline constexpr auto kNoName = "-1";
inline bool IsNone(std::string_view cell) {
  return cell.empty() || cell == kNoName;
}

}  // namespace game
