#pragma once

#include <unordered_map>

#include "engine/base/run/Log.h"
#include "game/data/FindRow.h"

namespace game {

/// The rows of a table by one of their values. Of two with the same value the first counts.
template <class Row, class Key>
class RowsBy {
 public:
  template <class KeyOf>
  explicit RowsBy(KeyOf keyOf) {
    for (const Row* row : All<Row>()) rows_.emplace(keyOf(*row), row);
  }
  /// The log hears `complaint(row)` of a value that stands there twice.
  template <class KeyOf, class Complaint>
  RowsBy(KeyOf keyOf, Complaint complaint) {
    for (const Row* row : All<Row>()) {
      if (!rows_.emplace(keyOf(*row), row).second) engine::Log::Error(complaint(*row));
    }
  }

  /// None for an unknown one.
  const Row* Get(const Key& key) const {
    const auto found = rows_.find(key);
    return found == rows_.end() ? nullptr : found->second;
  }

 private:
  std::unordered_map<Key, const Row*> rows_;
};

}  // namespace game
