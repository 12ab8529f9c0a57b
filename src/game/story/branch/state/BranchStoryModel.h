#pragma once

#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"

namespace game {

enum class BatchState {
  Untouched,
  Announced,  ///< the player knows about it, and may be invited to begin it
  Running,    ///< its letters ask for items and can be read
  Finished
};

/// The player's progress in a side story. `BatchId` is its row in the table.
struct BranchStoryBatchModel {
  /// Whether the list marks the story as new.
  enum Mark { Unmarked = -1, New = 1, Seen = 2 };

  FIELDS((int, BatchId), (int, ChapterID), (int, LastCompleteChapterID), (int, FinishedChapterAmount),
         (int, SwitchState, Unmarked))
};

/// The player's side stories. Side stories ("batches"), chapters and pictures are stored by their ids, with -1 for
/// none.
struct BranchStoryModel {
  /// BatchID and ChapterID are from the time when the game had only one side story. They are only read to update such
  /// old saves.
  FIELDS((int, OpenState), ((engine::OrderedMap<int, bool>), BranchStoryState),
         ((engine::OrderedMap<int, bool>), BranchStoryRewardState),
         ((engine::OrderedMap<int, BatchState>), BranchStoryBatchState), ((engine::OrderedMap<int, int>), ImageStatus),
         (bool, OldUserImageStatusInitialized), (int, BatchID, -1), (int, LastBatchID, -1), (int, ChapterID, -1),
         (int, ChapterIDCompleted, -1), (int, OrderShowChapterId, -1), (int, version, -1),
         (std::vector<BranchStoryBatchModel>, BranchStoryBatchData), (int, SelectBatchID, -1),
         (int, SelectChapterID, -1), (bool, HasOpenedDramaDialog))
};

}  // namespace game
