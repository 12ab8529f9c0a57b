#pragma once

#include "game/story/script/StoryTalk.h"

/// Remembers the answers that were paid for, so that a player who stops in the middle of a story doesn't pay twice.
namespace game::PaidAnswers {

bool Has(const StorySelection& answer);
void Add(const StorySelection& answer);
/// Forgets the paid answers, because the story is over.
void Clear();

}  // namespace game::PaidAnswers
