#pragma once

#include <iterator>
#include <utility>

#include "framework/outside/script/Recorder.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Converts properties to the type that the services take.
inline framework::Fields ToFields(Properties told) {
  return {std::make_move_iterator(told.begin()), std::make_move_iterator(told.end())};
}

}  // namespace game
