#pragma once

#include <algorithm>
#include <concepts>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/values/Fields.h"
#include "framework/data/Cells.h"

namespace framework {

/// A row of a table is a plain struct, whose fields are the columns of the table:
///
///     struct DRThing {
///       FIELDS((int, Id), (std::string, Name), (int, Price), (int, Count, 1))
///       AMOUNTS(Price, Count)
///     };
template <class T>
concept TableRow = engine::HasFields<T> && std::same_as<decltype(T::Id), int>;

struct Column {
  std::string_view name;
  const CellKind* kind;
  size_t offset;
  bool isAmount = false;

  const void* CellOf(const void* row) const { return static_cast<const char*>(row) + offset; }
  void* CellOf(void* row) const { return static_cast<char*>(row) + offset; }
  /// Whether the column is an amount whose value is below zero, which is not allowed.
  bool IsBelowZero(const void* row) const { return isAmount && kind->belowZero(CellOf(row)); }
};

/// The error message for such a value.
inline constexpr auto kBelowZero = "prices and counts can't be negative";

/// The columns of a row class in the order of the file, with `Id` first.
using Columns = std::vector<Column>;
void AddColumn(Columns& columns, std::string_view name, const CellKind& kind, const void* row, const void* cell);
void MarkAmounts(Columns& columns, std::string_view names);

template <TableRow Row>
const Columns& ColumnsOf() {
  static const Columns columns = [] {
    Columns made;
    const Row sample;
    engine::EachField(sample, [&]<class T>(std::string_view name, const T& cell) {
      AddColumn(made, name, CellKindOf<T>(), &sample, &cell);
    });
    if constexpr (requires { Row::kAmounts; }) MarkAmounts(made, Row::kAmounts);
    return made;
  }();
  return columns;
}

/// Returns nullptr if there is no such column.
const Column* FindColumn(const Columns& columns, std::string_view name);

/// Returns the value of a column that is only known by name; empty if there is no such column.
template <TableRow Row>
engine::Value ReadColumn(const Row& row, std::string_view name) {
  const Column* column = FindColumn(ColumnsOf<Row>(), name);
  return column ? column->kind->value(column->CellOf(&row)) : engine::Value();
}

void ReadRow(const Columns& columns, void* row, ByteReader& from, const TextPool& pool);
void WriteRow(const Columns& columns, const void* row, ByteWriter& to, TextPool& pool);
/// Reads a line such as `|7|"word"|1,2,3`. The cell before the first "|" is a remark.
void ParseRow(const Columns& columns, void* row, std::string_view line);

/// Columns of one type whose names differ only by a number: "V2_01" to "V2_15" are the group "V2_".
class ColumnGroup {
 public:
  ColumnGroup(const Columns& columns, std::string_view name, const CellKind& kind);

  int Count() const { return static_cast<int>(members_.size()); }
  const void* WithNumber(const void* row, int number) const;
  const void* At(const void* row, int index) const;

 private:
  struct Member {
    int number;
    const Column* column;
  };
  std::string name_;
  std::vector<Member> members_;
};

}  // namespace framework

/// Lists the prices and counts among the fields of a row class. If one of them is below zero, the table can't be
/// loaded.
#define AMOUNTS(...) static constexpr std::string_view kAmounts = #__VA_ARGS__;

/// Gives a row class the accessors of a numbered group: `COLUMN_GROUP(int, Reward_)` declares Reward_Count(),
/// GetReward_(number) and GetReward_At(index).
#define COLUMN_GROUP(type, name)                                                                                   \
  int name##Count() const {                                                                                        \
    return name##Columns().Count();                                                                                \
  }                                                                                                                \
  const type& Get##name(int number) const {                                                                        \
    return *static_cast<const type*>(name##Columns().WithNumber(this, number));                                    \
  }                                                                                                                \
  const type& Get##name##At(int index) const {                                                                     \
    return *static_cast<const type*>(name##Columns().At(this, index));                                             \
  }                                                                                                                \
  const framework::ColumnGroup& name##Columns() const {                                                            \
    static const framework::ColumnGroup group(framework::ColumnsOf<std::remove_cvref_t<decltype(*this)>>(), #name, \
                                              framework::CellKindOf<type>());                                      \
    return group;                                                                                                  \
  }
