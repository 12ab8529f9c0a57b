#pragma once

#include <string>

namespace game {

/// Opens the form with that id or class name. If it has no class, shows only its layout; if it has no layout either,
/// plays the story of that name, such as "Story/Letters/Letter1". Returns false if nothing matches. Needs a Rehearsal.
bool TryForm(const std::string& form);

}  // namespace game
