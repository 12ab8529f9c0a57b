#pragma once

#include "framework/data/DataTableComponent.h"
#include "game/core/GameEntry.h"

namespace game {

/// None for an unknown id, and while the table is not loaded.
template <framework::TableRow Row>
const Row* FindRow(int id) {
  const framework::DataTable<Row>* table = GameEntry::DataTable().Table<Row>();
  return table ? table->Get(id) : nullptr;
}

}  // namespace game
