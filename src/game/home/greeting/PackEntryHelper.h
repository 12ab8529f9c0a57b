#pragma once

namespace game::PackEntryHelper {

/// Looks whether something may come up by itself on the home page; not while a guide leads the player.
void CheckPack();

}  // namespace game::PackEntryHelper
