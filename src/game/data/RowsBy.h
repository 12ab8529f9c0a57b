#pragma once

#include <unordered_map>

#include "engine/base/run/Log.h"
#include "game/data/FindRow.h"

namespace game {

/// Finds the rows of a table by one of their values. If two rows have the same value, the first one counts.
template <class Row, class Key>
class RowsBy {
 public:
  template <class KeyOf>
  explicit RowsBy(KeyOf keyOf) {
    for (const Row* row : All<Row>()) rows_.emplace(keyOf(*row), row);
  }
  /// Logs `complaint(row)` for each row whose value occurred before.
  template <class KeyOf, class Complaint>
  RowsBy(KeyOf keyOf, Complaint complaint) {
    for (const Row* row : All<Row>()) {
      if (!rows_.emplace(keyOf(*row), row).second) engine::Log::Error(complaint(*row));
    }
  }

  /// Returns nullptr for an unknown key.
  const Row* Get(const Key& key) const {
    const auto found = rows_.find(key);
    return found == rows_.end() ? nullptr : found->second;
  }

 private:
  std::unordered_map<Key, const Row*> rows_;
};

}  // namespace game
