#pragma once

#include <string>

/// What is said to a player who wants to dress somebody too early.
namespace game::LockedPerson {

/// Which story opens their wardrobe.
std::string TellStory(int characterId);
/// Which chapter does; "" while that is not written.
std::string TellChapter(int characterId);

}  // namespace game::LockedPerson
