#pragma once

/// The version of the program that saved the game.
namespace game::SaveVersion {

/// Call this before the saved game is read. If a newer version has saved it, keeps a copy of that.
void Check();

}  // namespace game::SaveVersion
