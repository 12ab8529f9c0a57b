#pragma once

namespace game {

/// Makes all forms and scenes that have a class of their own known, once a run. A room that is built adds its lines.
void RegisterScreens();

}  // namespace game
