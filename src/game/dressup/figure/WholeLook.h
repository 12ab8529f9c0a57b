#pragma once

#include <string>
#include <vector>

#include "game/chapter/DressUpLevelConfigModel.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/slots/SlotRules.h"

/// Everything that a character wears, from head to toe.
namespace game::WholeLook {

/// Completes the chosen look with what else the character wears in the current chapter: first what is left from earlier
/// chapters, then what they arrived in. `withRemoved` also includes what has been taken off since.
CharacterModel Of(CharacterModel chosen, bool withRemoved = false);

/// Returns the body under the clothes. `chapter` has those of the main character and of persons who came later.
std::string CurrentDefaultSkin(const CharacterModel& look, const DRCharacters& person,
                               const DressUpLevelConfigModel& chapter, bool putUpHand = false);

/// Takes off what is worn in that slot for good, so that neither this chapter nor an earlier one brings it back.
void RemoveForGood(CharacterModel& look, const SkinSlot& slot);

/// Returns the first look with everything from the second one put over it.
CharacterModel CombineHeraHangModel(CharacterModel look, const CharacterModel& over);

/// Returns what is worn in that slot, or "" if that has been taken off for good.
std::string SkinIn(const CharacterModel& look, const SkinSlot& slot);
/// Returns all skins of a look, from the lowest layer to the highest.
std::vector<std::string> SkinsOf(const CharacterModel& look);
/// Returns the name of the character's picture in that look.
std::string PictureIn(const CharacterModel& look, std::string picture);

/// Returns whether the skin is worn or, if it is a set, all of its skins.
bool Wears(const CharacterModel& look, const DRSkinList& skin);
/// Returns whether the look already shows the change that the task makes.
bool ShowsTask(const CharacterModel& look, const DRTaskList& task);

}  // namespace game::WholeLook
