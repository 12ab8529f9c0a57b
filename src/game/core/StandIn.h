#pragma once

#include <source_location>
#include <string_view>

namespace game {

/// Marks a function whose room is still to be built, or a rule that is left out inside a function that is built: it
/// does the least that is true. Its name is logged when it is first called. `docs/architecture.md` says how to list all
/// marks.
void StandIn(std::source_location where = std::source_location::current());
/// The same for what is asked for by a name; once for each.
void TellNotBuilt(std::string_view name);

}  // namespace game
