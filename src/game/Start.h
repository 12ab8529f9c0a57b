#pragma once

namespace engine {
class App;
}

namespace game {

/// Adds the first scene to the world. Everything after that happens in the app's steps.
void Start(engine::App& app);

}  // namespace game
