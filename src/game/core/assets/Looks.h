#pragma once

namespace game {

/// Reads what everything on the screen is made of. Throws for a file that is missing or damaged.
void ReadLooks();
/// Newer files lie over the content: what was read before is read once more, and every page made anew.
void RenewLooks();

}  // namespace game
