#pragma once

#include <vector>

#include "game/data/rows/StoryRows.h"

/// The chapters of the player's story line as the catalogs list them, by the person whose story they tell. "Later"
/// means further along the line, whatever the ids are.
namespace game::CharacDirSysHelper {

using Chapters = std::vector<const DRCharacterDirSys*>;

/// In the order of play.
Chapters GetAllDirModel();
/// Those of one person.
Chapters GetAllCharacDirModel(int characterType);

/// The persons who have chapters there, in the catalog's order.
std::vector<int> characterTypeList();
/// None for a type that nobody has.
const DRCharacters* GetAllCharacterModel(int characterType);
/// Some chapter of that person was reached.
bool CurrentCharacterHasUnlock(int characterType);
/// Whose story is told at that place of the line.
int GetDefaultSelectedCharacter(int chapterID);

/// The latest of them that is not later than the chapter; the first one when all are. None of none.
const DRCharacterDirSys* FindRecent(const Chapters& chapters, int chapterID);
/// With the experiment that reveals the catalog step by step, chapters behind the player's present stage have no name.
bool IsSecret(const DRCharacterDirSys& chapter, int chapterID);
/// The catalog comes by itself after the story of that chapter.
bool IsCurrentChapterNeedAutoShow(int chapterID);

}  // namespace game::CharacDirSysHelper
