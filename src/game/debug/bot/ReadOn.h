#pragma once

namespace game {

/// Advances the story on the screen by one step: an answer, a button or a tap. Returns how many seconds to wait before
/// the next one.
double ReadOn();

}  // namespace game
