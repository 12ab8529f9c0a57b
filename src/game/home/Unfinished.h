#pragma once

#include <optional>

#include "game/chapter/DressUpSectionModel.h"

namespace game {

/// A task that was paid, but the game ended before its look was on.
std::optional<DressUpSectionModel> FindUnchosen();

/// At home: the game may have ended after a task was paid, before its look was chosen or its chapter had ended, or
/// the player went elsewhere before the next story began. That comes now.
void FinishWhatWasLeft();

}  // namespace game
