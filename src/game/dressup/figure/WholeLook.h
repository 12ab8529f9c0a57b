#pragma once

#include <string>
#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/slots/SlotRules.h"

/// What somebody wears from head to foot.
namespace game::WholeLook {

/// Adds to what was chosen whatever else the person wears in the present chapter: first what is still on from earlier
/// chapters, then what they came in. `anew`: also what has been taken off since.
CharacterModel Of(CharacterModel chosen, bool anew = false);

/// What is worn there was taken off for good: neither this nor an earlier chapter brings it back.
void Forbid(CharacterModel& look, const SkinSlot& slot);

/// The first look with all that the second one has over it.
CharacterModel Combined(CharacterModel look, const CharacterModel& over);

/// All skins of a look, from below.
std::vector<std::string> SkinsOf(const CharacterModel& look);
/// Somebody's picture, in that look.
std::string PictureIn(const CharacterModel& look, std::string picture);

/// That one is worn, or all that belong to it.
bool Wears(const CharacterModel& look, const DRSkinList& skin);
/// What the task was to change is changed.
bool ShowsTask(const CharacterModel& look, const DRTaskList& task);

}  // namespace game::WholeLook
