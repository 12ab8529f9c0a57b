#pragma once

/// Packs that come up by themselves: three in a run of the game at most, each only once, and then none for some
/// minutes. They are Surprises, so they never come in a crowd. All answer whether one did.
namespace game::PackSurprises {

/// One whose time has come opens, and its time begins when the player sees it.
bool GreetNew();
/// The best one for a player who comes home from the counter.
bool AfterCounter();

/// The values of PopupType.
enum Lack { Energy = 2, Gems = 3 };
/// The best one that helps a player who could not buy what was missing.
bool HelpOut(Lack lack);

}  // namespace game::PackSurprises
