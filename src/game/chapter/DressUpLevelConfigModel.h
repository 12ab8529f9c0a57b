#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"

namespace game {

/// A task of a chapter.
struct DressUpLevelConfigRowModel {
  FIELDS((int, taskId), (std::vector<std::string>, taskToast))
};

/// Tasks that are open together.
struct DressUpLevelConfigSectionModel {
  FIELDS((int, num), (std::vector<DressUpLevelConfigRowModel>, list), (std::vector<std::string>, sectionToast))
};

/// The file of a chapter: its tasks, and how the character that the player dresses looks at first.
struct DressUpLevelConfigModel {
  /// Maps the number of a slot to the chapter whose choice is still worn there.
  using UnderTakes = engine::OrderedMap<int, int>;

  FIELDS((int, sectionId), (std::vector<DressUpLevelConfigSectionModel>, sections),
         (bool, showChapterFinishScene),  // if false, the next story follows at once
         (bool, isToBeContinue),          // the chapters after this one are not written yet
         (int, characterID), (int, StageCharacterId), (int, StageUnderTakeChapter),
         (bool, resetCharacterData),  // forgets everything that was chosen for the character before
         (bool, clearOrnaments), (int, filterType), (std::vector<int>, extraSkins), (std::vector<int>, defaultSkin),
         (int, inFaceSkin), (std::string, taskTitle), (std::string, homeBg), (std::string, taskTitleLocalId),
         (UnderTakes, MakeUpUnderTakeType), (UnderTakes, DressUnderTakeType), (std::string, DefaultEmptySkin),
         (std::string, DefaultSkin), (std::string, LegHairDefaultSkin))

  int TaskCount() const;
  /// Returns the ids in the order of play.
  std::vector<int> TaskIds() const;
};

}  // namespace game
