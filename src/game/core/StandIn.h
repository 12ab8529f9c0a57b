#pragma once

#include <source_location>

namespace game {

/// Marks a function whose room is still to be built: it does the least that is true. Its name is logged when it is
/// first called. `docs/architecture.md` says how to list all marks.
void StandIn(std::source_location where = std::source_location::current());

}  // namespace game
