#pragma once

#include "game/story/script/StoryTalk.h"

/// Who had to stop in the middle of a story finds paid what was paid.
namespace game::PaidAnswers {

bool Has(const StorySelection& answer);
void Add(const StorySelection& answer);
/// The story is over: the next reading has its price again.
void Clear();

}  // namespace game::PaidAnswers
