#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"

namespace game {

/// A task in its place in the chapter.
struct DressUpLevelConfigRowModel {
  FIELDS((int, taskId), (std::vector<std::string>, taskToast))
};

/// Tasks that are open together.
struct DressUpLevelConfigSectionModel {
  FIELDS((int, num), (std::vector<DressUpLevelConfigRowModel>, list), (std::vector<std::string>, sectionToast))
};

/// The file of a chapter: its tasks, and how the person who is dressed in it comes and looks.
struct DressUpLevelConfigModel {
  /// By the number of a slot: the chapter whose choice is still worn.
  using UnderTakes = engine::OrderedMap<int, int>;

  FIELDS((int, sectionId), (std::vector<DressUpLevelConfigSectionModel>, sections),
         (bool, showChapterFinishScene),  // without a feast the next story follows at once
         (bool, isToBeContinue),          // nothing behind it is written yet
         (int, characterID), (int, StageCharacterId), (int, StageUnderTakeChapter),
         (bool, resetCharacterData),  // she comes without anything that was chosen before
         (bool, clearOrnaments), (int, filterType), (std::vector<int>, extraSkins), (std::vector<int>, defaultSkin),
         (int, inFaceSkin), (std::string, taskTitle), (std::string, homeBg), (std::string, taskTitleLocalId),
         (UnderTakes, MakeUpUnderTakeType), (UnderTakes, DressUnderTakeType), (std::string, DefaultEmptySkin),
         (std::string, DefaultSkin), (std::string, LegHairDefaultSkin))

  int TaskCount() const;
  /// In the order of play.
  std::vector<int> TaskIds() const;
};

}  // namespace game
