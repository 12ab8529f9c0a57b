#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/text/Json.h"
#include "framework/data/DataTable.h"

namespace game {

/// What the content builder made, read as the game reads it.
std::string ReadBuilt(const std::string& file);
engine::Json ReadBuiltJson(const std::string& file);

template <framework::TableRow Row>
const framework::DataTable<Row>& Built() {
  static const auto table = [] {
    const std::string name = engine::TypeName(typeid(Row)).substr(2);
    auto read = std::make_unique<framework::DataTable<Row>>(name);
    read->ReadBinary(ReadBuilt("DataTables/" + name + ".bytes"));
    return read;
  }();
  return *table;
}

/// Something that a table may name, and whether it exists.
using Exists = std::function<bool(const std::string&)>;
bool IsThing(const std::string& name);
/// A thing, or "1" to "3" for energy, coins and gems.
bool IsReward(const std::string& name);
bool IsText(const std::string& key);
/// Any picture, also the live ones of persons and rooms. Looks of chapters that nobody has begun to draw count too.
bool IsPicture(const std::string& name);
bool IsSkin(const std::string& name);

/// The parts of a list, without empty ones and words for "none".
std::vector<std::string> Named(std::string_view list, char separator = ',');

/// Everything that the column names must exist. Lists are separated by commas.
template <class Row>
void ExpectNames(std::string Row::*column, const Exists& exists) {
  for (const Row* row : Built<Row>().All()) {
    for (const std::string& name : Named(row->*column)) {
      EXPECT_TRUE(exists(name)) << engine::TypeName(*row) << " " << row->Id << " names \"" << name << "\"";
    }
  }
}
template <class Row>
void ExpectTexts(int Row::*column) {
  for (const Row* row : Built<Row>().All()) {
    if (row->*column <= 0) continue;
    EXPECT_TRUE(IsText(std::to_string(row->*column)))
        << engine::TypeName(*row) << " " << row->Id << ": " << row->*column;
  }
}
/// Each entry of the first list has one in the second.
template <class Row, class Counts>
void ExpectPairs(std::string Row::*names, Counts Row::*counts) {
  for (const Row* row : Built<Row>().All()) {
    const size_t count = [&] {
      if constexpr (std::is_same_v<Counts, std::string>) {
        return Named(row->*counts).size();
      } else {
        return (row->*counts).size();
      }
    }();
    if (const auto list = Named(row->*names); !list.empty()) {
      EXPECT_EQ(list.size(), count) << engine::TypeName(*row) << " " << row->Id << ": " << row->*names;
    }
  }
}

}  // namespace game
