#pragma once

#include <cstdint>

/// How many films the player has seen in this half hour. One half hour follows the other, from his first film on.
namespace game::FilmWindow {

void Add();
int Count();
/// Until the next one begins.
int64_t SecondsLeft();

}  // namespace game::FilmWindow
