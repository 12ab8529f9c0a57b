#pragma once

#include <concepts>
#include <utility>
#include <vector>

#include "game/data/FindRow.h"

namespace game {

/// What the rules ask of a table, all of whose rows stay in their places until the game ends:
///
///     for (const DRLuckyWheel* field : TableUtil<DRLuckyWheel>::GetAllDataRows()) ...
///
/// Include the header of the row class too.
template <class Row>
struct TableUtil {
  using Rows = std::vector<const Row*>;

  /// None for an unknown id.
  static const Row* GetDataRow(int id) { return RequireTable<Row>().Get(id); }
  /// The first that passes `test(row)`; none when none does.
  template <std::predicate<const Row&> Test>
  static const Row* GetDataRow(Test&& test) {
    return RequireTable<Row>().First(test);
  }

  /// In the order of the file.
  static const Rows& GetAllDataRows() { return RequireTable<Row>().All(); }
  /// Those that pass `test(row)`, in the order of the file.
  template <std::predicate<const Row&> Test>
  static Rows GetDataRows(Test&& test) {
    return RequireTable<Row>().Where(test);
  }
  /// All, sorted by `before(a, b)`.
  template <std::predicate<const Row&, const Row&> Before>
  static Rows GetDataRows(Before&& before) {
    return RequireTable<Row>().Sorted(before);
  }
};

using DRCharacterDirSysUtil = TableUtil<struct DRCharacterDirSys>;
using DRCharactersUtil = TableUtil<struct DRCharacters>;
using DRGamepassRewardUtil = TableUtil<struct DRGamepassReward>;
using DRGamepassRewardExpUtil = TableUtil<struct DRGamepassRewardExp>;
using DRInitPosUtil = TableUtil<struct DRInitPos>;
using DRLevelPassConfigUtil = TableUtil<struct DRLevelPassConfig>;
using DRMergeBoxUtil = TableUtil<struct DRMergeBox>;
using DRMergeCollectionUtil = TableUtil<struct DRMergeCollection>;
using DRMergeItemUtil = TableUtil<struct DRMergeItem>;
using DRMergeLevelUtil = TableUtil<struct DRMergeLevel>;
using DRMergeOrderUtil = TableUtil<struct DRMergeOrder>;
using DRTaskListUtil = TableUtil<struct DRTaskList>;

}  // namespace game
