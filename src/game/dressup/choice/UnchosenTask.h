#pragma once

#include <optional>

#include "game/chapter/DressUpSectionModel.h"

namespace game {

/// Returns a paid task whose look is not chosen yet. If the game ends before that, the home page asks again.
std::optional<DressUpSectionModel> FindUnchosenTask();

}  // namespace game
