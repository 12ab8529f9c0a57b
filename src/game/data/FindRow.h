#pragma once

#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/TypeName.h"
#include "framework/Error.h"
#include "framework/data/DataTableComponent.h"
#include "game/core/GameEntry.h"

/// What the rules ask of a table. Its rows stay in their places until the game ends.
namespace game {

/// None for an unknown id, and while the table is not loaded.
template <framework::TableRow Row>
const Row* FindRow(int id) {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  return table ? table->Get(id) : nullptr;
}
/// The first row that passes `test(row)`.
template <framework::TableRow Row, std::predicate<const Row&> Test>
const Row* FindRow(Test&& test) {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  return table ? table->First(test) : nullptr;
}

// These throw where the table is missing, and for an unknown id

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
/// In the order of the file.
template <framework::TableRow Row>
const std::vector<const Row*>& All() {
  return RequireTable<Row>().All();
}
/// Those that pass `test(row)`.
template <framework::TableRow Row, std::predicate<const Row&> Test>
std::vector<const Row*> All(Test&& test) {
  return RequireTable<Row>().Where(test);
}

/// How a name, a path or a text in a table says that there is none. An empty cell says it, too, but for texts with a
/// key beside them: those stand in the languages then.
inline constexpr auto kNoName = "-1";
inline bool IsNone(std::string_view cell) {
  return cell.empty() || cell == kNoName;
}

}  // namespace game
