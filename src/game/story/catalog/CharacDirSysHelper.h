#pragma once

#include <vector>

#include "game/data/rows/StoryRows.h"

/// The chapters of the player's story line as the catalogs list them, grouped by the character whose story they tell.
/// "Later" means further along the line, not a higher id.
namespace game::CharacDirSysHelper {

using Chapters = std::vector<const DRCharacterDirSys*>;

/// Returns all chapters in the order of play, or the other way round.
Chapters GetAllDirModel(bool ascending = true);
/// Returns the chapters of one character.
Chapters GetAllCharacDirModel(int characterType, bool ascending = true);
std::vector<int> GetAllCharacterChapterIds(int characterType, bool ascending = true);

/// Returns the chapter's place in the story line, from 0. A chapter outside the line counts as the first one.
int GetCurrentChapterIndex(int chapterID);
/// Returns the chapter's place among all chapters of the catalog, from 0. Returns 0 if it is not there.
int GetChapterNumber(int chapterID);

/// Returns the characters that have chapters in the line, in the catalog's order.
std::vector<int> characterTypeList();
/// Returns nullptr if no character has that type.
const DRCharacters* GetAllCharacterModel(int characterType);
/// Whether the player has reached a chapter of that character.
bool CurrentCharacterHasUnlock(int characterType);
/// Returns the character whose story is told at that point of the line.
int GetDefaultSelectedCharacter(int chapterID);

/// Returns the first chapter in the catalog at that point of the line or after it, or nullptr.
const DRCharacterDirSys* GetDefaultChapter(int chapterID);
/// Returns the latest of `chapters` up to `chapterID`, or the first one if all are later. Returns nullptr if there are
/// none.
const DRCharacterDirSys* FindRecentChapter(const Chapters& chapters, int chapterID);
/// Whether the chapter's name is still hidden. An experiment reveals the catalog step by step as the player goes on.
bool IsSecret(const DRCharacterDirSys& chapter, int chapterID);
/// Whether the catalog opens by itself after the story of that chapter.
bool IsCurrentChapterNeedAutoShow(int chapterID);

}  // namespace game::CharacDirSysHelper
