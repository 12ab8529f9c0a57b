#pragma once

#include <string>

/// Messages for a player who wants to dress a character that is still locked. Some have no chapter yet.
namespace game::LockedPerson {

/// Says which story unlocks the character.
std::string StoryHint(int characterId);
/// Says which chapter unlocks the character.
std::string ChapterHint(int characterId);

}  // namespace game::LockedPerson
