#pragma once

#include <string>
#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"

namespace game {

/// What happens once a task is paid for. The column TaskType.
enum TaskType {
  TaskTypeNormal,         ///< the player chooses a look
  TaskTypeFinishChapter,  ///< nothing is shown
  TaskTypeOneTime,        ///< there is nothing to choose
  TaskTypeDinner,
  TaskTypeNewStory,  ///< nothing is shown
  TaskTypeNailArt,
  TaskTypeRoomFinish,
  TaskTypePumpkin,
  TaskTypeSpecialTask,
  TaskTypeSpecialClickTask,
  TaskTypeHangFinish,
};

/// A task with the looks that it offers.
struct DressUpSectionModel {
  const DRTaskList* task = nullptr;
  std::vector<const DRSkinList*> skins;
  std::vector<std::string> taskToast;
};

}  // namespace game
