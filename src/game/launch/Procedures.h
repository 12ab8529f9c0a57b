#pragma once

namespace engine {
struct Options;
}

namespace game {

/// Creates all procedures and starts the first one. If there is a host for newer resources, that one looks for them.
void BeginProcedures(const engine::Options& options);

}  // namespace game
