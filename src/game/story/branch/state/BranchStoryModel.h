#pragma once

#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"

namespace game {

enum class BatchState {
  Untouched,
  Announced,  ///< the player knows of it, and may be asked whether it begins
  Running,    ///< its letters ask for things and can be read
  Finished
};

/// A side story, by its row in the table of batches.
struct BranchStoryBatchModel {
  /// What tells the player of a new side story.
  enum Mark { Unmarked = -1, New = 1, Seen = 2 };

  FIELDS((int, BatchId), (int, ChapterID), (int, LastCompleteChapterID), (int, FinishedChapterAmount),
         (int, SwitchState, Unmarked))
};

/// The player's side stories. Chapters, batches and pictures are kept by their ids; -1 stands for none.
struct BranchStoryModel {
  /// The game had one side story once: BatchID and ChapterID are of that time and only read when such a save is brought
  /// up to date.
  FIELDS((int, OpenState), ((engine::OrderedMap<int, bool>), BranchStoryState),
         ((engine::OrderedMap<int, bool>), BranchStoryRewardState),
         ((engine::OrderedMap<int, BatchState>), BranchStoryBatchState), ((engine::OrderedMap<int, int>), ImageStatus),
         (bool, OldUserImageStatusInitialized), (int, BatchID, -1), (int, LastBatchID, -1), (int, ChapterID, -1),
         (int, ChapterIDCompleted, -1), (int, OrderShowChapterId, -1), (int, version, -1),
         (std::vector<BranchStoryBatchModel>, BranchStoryBatchData), (int, SelectBatchID, -1),
         (int, SelectChapterID, -1), (bool, HasOpenedDramaDialog))
};

}  // namespace game
