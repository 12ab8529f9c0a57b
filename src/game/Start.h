#pragma once

namespace engine {
class App;
}

namespace game {

/// Puts the first scene on the stage; the app's steps do the rest.
void Start(engine::App& app);

}  // namespace game
