#pragma once

#include <span>

namespace game {

/// What a room of the game does at a fixed moment, by its name. One without an action waits for its room to be built.
struct Step {
  const char* name;
  void (*run)() = nullptr;
};

/// In their order. What one throws is logged, and the next goes on.
void RunSteps(std::span<const Step> steps);

}  // namespace game
