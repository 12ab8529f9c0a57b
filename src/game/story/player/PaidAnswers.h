#pragma once

#include "game/story/script/StoryTalk.h"

/// Who had to stop in the middle of a story finds paid what was paid.
namespace game::PaidAnswers {

bool Has(const StorySelection& answer);
void Add(const StorySelection& answer);
/// For the story that begins: nobody pays in one that he reads once more.
void LetAllBeFree(bool free);
bool AllAreFree();
/// The story is over: the next reading has its price again.
void Clear();

}  // namespace game::PaidAnswers
