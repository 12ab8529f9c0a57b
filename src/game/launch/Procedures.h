#pragma once

namespace engine {
struct Options;
}

namespace game {

/// Makes all procedures, and lets the game begin with the first. With a host for newer resources these are looked for
/// before anything else.
void BeginProcedures(const engine::Options& options);

}  // namespace game
