#pragma once

#include <span>

#include "game/core/testing/TesterValue.h"

namespace game {

/// How the bot treats a kind of thing. It uses them whenever it can, unless testers want it otherwise: then it destroys
/// them, or opens a chest only when it needs what is in there.
struct BotHabit {
  TesterValue<int> chosen;
  const char* name;
  int itemType;  ///< `Empty` stands for energy that is bought
  bool spares = false;

  bool IsOther() const { return chosen.Get() == 1; }
};

namespace BotHabits {

std::span<const BotHabit> All();
bool BuysEnergy();
/// A chest of that kind stays closed for now.
bool Spares(int chestType);
/// Takes off the board what is not to be used.
void DestroyUnwanted();

}  // namespace BotHabits
}  // namespace game
