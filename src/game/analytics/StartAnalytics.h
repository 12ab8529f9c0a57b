#pragma once

namespace engine {
class App;
}

namespace game {

/// Starts logging and analytics with the settings of the command line. Call it once per run, before anything else of
/// the game.
void StartAnalytics(engine::App& app);

}  // namespace game
