#pragma once

#include <string>

/// Messages for a player who wants to dress a character that is still locked.
namespace game::LockedPerson {

/// Says which story unlocks the character.
std::string StoryHint(int characterId);
/// Says which chapter unlocks the character: the third, if none of the player's chapters does.
std::string ChapterHint(int characterId);

}  // namespace game::LockedPerson
