#pragma once

namespace engine {
class App;
}

namespace game {

/// Begins what records and logs need from the first step on, with the settings of the command line. Once a run, before
/// anything else of the game.
void OpenRecords(engine::App& app);

}  // namespace game
