#pragma once

namespace game {

/// One step through the story that is on the screen: an answer, a button or a tap. Returns for how many seconds to wait
/// before the next one.
double ReadOn();

}  // namespace game
