#pragma once

#include <string>

namespace game {

/// Opens a form by its id or the name of its class, or shows the layout of that name while it has no class, or plays
/// the story "Story/Letters/Letter1". False when there is none of them. Needs a Rehearsal.
bool TryForm(const std::string& form);

}  // namespace game
