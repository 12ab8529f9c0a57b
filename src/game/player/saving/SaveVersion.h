#pragma once

/// Which program has saved the game.
namespace game::SaveVersion {

/// Before anything of it is read: an older program keeps a copy of what a newer one has saved.
void Check();

}  // namespace game::SaveVersion
