#pragma once

#include <span>

#include "game/core/testing/TesterValue.h"

namespace game {

/// How the bot treats items of one type. By default it uses them whenever it can. Testers can have it destroy them
/// instead, or open a chest only when it needs the content.
struct BotHabit {
  TesterValue<int> chosen;
  const char* name;
  int itemType;  ///< `Empty` stands for buying energy
  bool opensWhenNeeded = false;

  bool IsOverridden() const { return chosen.Get() == 1; }
};

namespace BotHabits {

std::span<const BotHabit> All();
bool BuysEnergy();
/// Whether the bot leaves chests of this type closed for now.
bool KeepsClosed(int chestType);
/// Removes the items that the testers don't want used from the board.
void DestroyUnwanted();

}  // namespace BotHabits
}  // namespace game
