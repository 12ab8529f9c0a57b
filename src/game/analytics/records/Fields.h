#pragma once

#include <iterator>
#include <utility>

#include "framework/outside/script/Recorder.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Converts properties to the type that the services take.
inline framework::Fields ToFields(Properties properties) {
  return {std::make_move_iterator(properties.begin()), std::make_move_iterator(properties.end())};
}

}  // namespace game
