#pragma once

namespace game {

/// Reads what pictures, texts and screens are made of: at the start, and once more when newer files lie over the
/// content. Everything else is read when somebody needs it, which is later. Throws for a file that is damaged.
void ReadLooks();

}  // namespace game
