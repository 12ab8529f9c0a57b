#pragma once

/// The envelope on the home page, which leads to the side stories.
namespace game::BranchStoryEntry {

/// Registers the envelope with HomeEntries.
void Register();
/// Tells a player at home about a side story that begins now or later, unless another pop-up goes first.
void CheckStart();

}  // namespace game::BranchStoryEntry
